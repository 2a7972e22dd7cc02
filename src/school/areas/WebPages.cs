using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.StaticFiles;

namespace School.Areas;

/// <summary>The web pages that the app opens: files in the folder "pages", with or without ".html" in their address.</summary>
sealed class WebPages(SchoolServer school) : Area(school)
{
    private static readonly FileExtensionContentTypeProvider Kinds = new();

    public override void Open(Doors doors) => doors.Pages.Files("/{path}", async http =>
    {
        var path = $"/{http.Request.RouteValues["path"]}";
        using var page = Find(path, out var kind) ?? Find($"{path}.html", out kind) ?? throw Refusal.Unknown("这个页面");
        http.Response.ContentType = $"{kind}; charset=utf-8";
        http.Response.ContentLength = page.Length;
        if (HttpMethods.IsGet(http.Request.Method))
            await page.CopyToAsync(http.Response.Body);
    });

    /// <summary>Pages are built into the program, so a path can only name one of them.</summary>
    private static Stream? Find(string path, out string? kind) =>
        Kinds.TryGetContentType(path, out kind) ? typeof(WebPages).Assembly.GetManifestResourceStream(path) : null;
}
