using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace School.Areas;

/// <summary>
/// The web pages that the app opens: files in the folder "pages", with or without ".html" in their address. Each is put into
/// the one layout; nothing of a request gets into a page here.
/// </summary>
sealed partial class WebPages(SchoolServer school) : Area(school)
{
    private const string Parts = "/parts/";

    public override void Open(Doors doors)
    {
        doors.Pages.Files("/school.css", http => Send(http, "text/css", Read("/school.css")!));
        doors.Pages.Files("/school.js", http => Send(http, "text/javascript", Read("/school.js")!));
        doors.Pages.Files("/{path}", http =>
        {
            var path = $"/{http.Request.RouteValues["path"]}";
            var page = path.StartsWith(Parts, StringComparison.Ordinal) ? null : Read($"{path.Replace(".html", "")}.html");
            if (page == null)
                http.Response.StatusCode = StatusCodes.Status404NotFound;
            return Send(http, "text/html", LayOut(page ?? Part("missing")));
        });
    }

    private static string LayOut(string page) => Part("layout")
        .Replace("{title}", Heading().Match(page).Groups[1].Value)
        .Replace("{page}", Inclusion().Replace(page, part => Part(part.Groups[1].Value)));

    private static string Part(string name) =>
        Read($"{Parts}{name}.html") ?? throw new FileNotFoundException($"there is no part '{name}'");

    /// <summary>Pages are built into the program, so a path can only name one of them.</summary>
    private static string? Read(string path)
    {
        using var file = typeof(WebPages).Assembly.GetManifestResourceStream(path);
        return file == null ? null : new StreamReader(file).ReadToEnd();
    }

    private static Task Send(HttpContext http, string kind, string text)
    {
        http.Response.ContentType = $"{kind}; charset=utf-8";
        return HttpMethods.IsGet(http.Request.Method) ? http.Response.WriteAsync(text) : Task.CompletedTask;
    }

    [GeneratedRegex("<h1[^>]*>([^<]*)")]
    private static partial Regex Heading();

    [GeneratedRegex(@"<!-- part: ([\w-]+) -->")]
    private static partial Regex Inclusion();
}
