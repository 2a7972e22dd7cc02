namespace Zuzu;

/// <summary>A text to share, or a web page with its title and a small picture.</summary>
public sealed record ShareContent(string Text, string Title = "", string Url = "", string ImageUrl = "");
