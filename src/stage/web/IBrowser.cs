namespace Stage;

/// <summary>What shows web pages for the <see cref="WebView"/>s of an app.</summary>
public interface IBrowser
{
    /// <summary>How long a page may take to load.</summary>
    TimeSpan Patience { get; }

    /// <summary>An empty tab that shares nothing with any other; null when the browser does not start.</summary>
    Task<IBrowserTab?> Open(TabLook look, ITabWatcher watcher);
}
