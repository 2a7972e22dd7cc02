using System.Numerics;

namespace Stage;

/// <summary>One view's part of a browser. Places are CSS pixels from the upper left. Its cache and cookies end with it.</summary>
public interface IBrowserTab : IAsyncDisposable
{
    /// <summary>Begins to load; the watcher hears how that goes.</summary>
    Task Load(string address);

    Task Change(TabLook look);

    /// <summary>Runs a script in the page and gives its value as text; empty when it has none, or fails.</summary>
    Task<string> Run(string script);

    /// <summary>False when there is no earlier page.</summary>
    Task<bool> GoBack();

    Task Touch(PointerPhase phase, Vector2 at);

    Task Scroll(Vector2 at, Vector2 way);

    Task Press(Key key);

    Task Write(string text);

    Task Compose(string unfinished);
}
