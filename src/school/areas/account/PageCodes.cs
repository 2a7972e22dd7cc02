using QRCoder;

namespace School.Areas;

/// <summary>Pictures of codes that lead to pages of the school.</summary>
sealed class PageCodes(SchoolServer school) : Area(school)
{
    private const string Folder = "/codes/";
    private const int PixelsOfADot = 10;

    /// <summary>The pages that have a code, and what its picture is called.</summary>
    private static readonly Dictionary<string, string> Names = new()
    {
        ["/activity/teacher"] = "help", ["/activity/divazav-introduce"] = "race",
    };

    /// <summary>Apps keep pictures for good, so the path names the page's port.</summary>
    public string PathOf(string page) => $"{Folder}{Names[page]}-{new Uri(School.Pages).Port}.png";

    public override void Open(Doors doors) => doors.Content.Files($"{Folder}{{name}}", async http =>
    {
        var page = Names.Keys.FirstOrDefault(page => http.Request.Path == PathOf(page)) ?? throw Refusal.Unknown("这个文件");
        http.Response.ContentType = "image/png";
        await http.Response.Body.WriteAsync(
            PngByteQRCodeHelper.GetQRCode(School.Pages + page, QRCodeGenerator.ECCLevel.M, PixelsOfADot));
    });
}
