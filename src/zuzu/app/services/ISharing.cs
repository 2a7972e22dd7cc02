namespace Zuzu;

/// <summary>Gives others what a child has made, or something to read.</summary>
/// <remarks>Each tells whether it worked; when the user thinks better of it, it tells nothing.</remarks>
public interface ISharing
{
    /// <summary>Parents have agreed to the privacy policy.</summary>
    void PolicyAgreed();

    void Picture(string file, ShareTarget target, Action<bool> done);

    /// <summary>A picture is new among the user's own; most systems find that out by themselves.</summary>
    void PictureSaved(string file)
    {
    }

    void Text(string text, ShareTarget target, Action<bool> done);

    void Page(ShareContent page, ShareTarget target, Action<bool> done);
}
