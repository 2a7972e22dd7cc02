/*
 * Serves files from three folders below ContentFolder, each opened when a request first needs it.
 * A route picks the file and Send writes headers and body, or refuses when the file does not
 * exist. Bare names at the root of the content address fall back to what the Uploads area holds.
 */
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.FileProviders;

namespace School.Areas;

/// <summary>
/// What the workshop has built, and what children have sent: downloads under "/newreconline", pictures and sounds
/// under their own paths. The file provider keeps every path inside its folder.
/// </summary>
sealed class BuiltFiles(SchoolServer school) : Area(school)
{
    private const string Downloads = "/newreconline";

    /// <summary>Bundles are also asked for with this behind their address.</summary>
    private const string StreamMark = "aaa";

    private static readonly FileExtensionContentTypeProvider Kinds = new();

    /// <summary>
    /// The folder "download" is addressed without the Downloads prefix, since SendBundle looks up
    /// just the path behind it.
    /// </summary>
    private readonly Lazy<PhysicalFileProvider> downloads = Folder(school, "download");
    /// <summary>
    /// Holds the pictures served by bare name at the root; addresses that begin with "/pictures/"
    /// are read from the pages folder instead.
    /// </summary>
    private readonly Lazy<PhysicalFileProvider> pictures = Folder(school, "pictures");
    /// <summary>
    /// Looked up with the whole request path, so "/fonts/a" is the file "fonts/a" inside this
    /// folder.
    /// </summary>
    private readonly Lazy<PhysicalFileProvider> forPages = Folder(school, "pages");

    public override void Open(Doors doors)
    {
        doors.Content.Files($"{Downloads}/{{path}}", SendBundle);
        // apps try here when the content address does not answer
        doors.Pages.Files($"/download{Downloads}/{{path}}", SendBundle);
        foreach (var folder in new[] { "fonts", "pictures", "films" })
            doors.Pages.Files($"/{folder}/{{path}}", http => Send(http, forPages.Value.GetFileInfo(http.Request.Path.Value!)));
        doors.Pages.Files("/share89.png", http => Send(http, forPages.Value.GetFileInfo("/pictures/cards/link.png")));
        foreach (var folder in new[] { "pictures", "sounds" })
            doors.Content.Files($"/{folder}/{{path}}", http => Send(http, forPages.Value.GetFileInfo(http.Request.Path.Value!)));
        // A built picture wins over an upload of the same name. Uploads tells by its result
        // whether it has sent anything; false ends in the refusal.
        doors.Content.Files("/{path}", async http =>
        {
            var path = $"/{http.Request.RouteValues["path"]}";
            if (pictures.Value.GetFileInfo(path) is { Exists: true } built)
                await Send(http, built);
            else if (!await School.Area<Uploads>().Send(http.Response, path))
                throw Refusal.Unknown("这个文件");
        });
    }

    /// <summary>
    /// PublicationOnly does not remember a failure: while the folder is missing each request gets
    /// the 503, and the first one after it appears succeeds. The default mode would keep throwing
    /// the first exception until a restart.
    /// </summary>
    private static Lazy<PhysicalFileProvider> Folder(SchoolServer school, string folder) => new(() =>
    {
        var root = Path.GetFullPath(Path.Combine(school.Options.ContentFolder, folder));
        return Directory.Exists(root) ? new PhysicalFileProvider(root) : throw new Refusal(503, "学校的内容还没有准备好");
    }, LazyThreadSafetyMode.PublicationOnly);

    private Task SendBundle(HttpContext http) => Send(http, Bundle($"/{http.Request.RouteValues["path"]}"));

    private IFileInfo Bundle(string path)
    {
        // The exact name is tried first, so a file that really ends in the mark is still found.
        // Otherwise "/xaaa" is looked up again as "/x".
        var file = downloads.Value.GetFileInfo(path);
        return file.Exists || !path.EndsWith(StreamMark, StringComparison.Ordinal)
            ? file : downloads.Value.GetFileInfo(path[..^StreamMark.Length]);
    }

    private static async Task Send(HttpContext http, IFileInfo file)
    {
        if (!file.Exists)
            throw Refusal.Unknown("这个文件");
        http.Response.ContentType = Kinds.TryGetContentType(file.Name, out var kind) ? kind : "application/octet-stream";
        http.Response.ContentLength = file.Length;
        // A HEAD request gets the same type and length but no body.
        if (HttpMethods.IsGet(http.Request.Method))
            await http.Response.SendFileAsync(file);
    }
}
