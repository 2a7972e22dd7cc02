namespace Zuzu;

/// <summary>A text to share, or a web page with its title and a small picture.</summary>
public sealed record ShareContent(string Text, string Title = "", string Url = "", string ImageUrl = "")
{
    /// <summary>The picture as a JPEG file in Base64, once it was fetched; empty when there is none.</summary>
    public string Thumbnail { get; init; } = "";
}
