using SkiaSharp;

namespace Stage;

/// <summary>Hears what happens in a tab, on any thread.</summary>
public interface ITabWatcher
{
    void Started(string address);

    void Finished(int status, string address);

    /// <summary>The page wanted to go to an address that is a message to the app.</summary>
    void Sent(string address);

    /// <summary>The page looks like this now. The watcher owns the picture.</summary>
    void Painted(SKImage picture);

    /// <summary>A field of the page waits for text, in CSS pixels; null: none does any more.</summary>
    void Focused(SKRect? field);

    /// <summary>A load failed, or the browser died.</summary>
    void Failed(string reason);
}
