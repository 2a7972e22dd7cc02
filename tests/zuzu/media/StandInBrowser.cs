using System.Numerics;
using Stage;

namespace Tests.App;

/// <summary>A browser with one tab, whose page is played by the test. It keeps what it is told.</summary>
public sealed class StandInBrowser : IBrowser, IBrowserTab
{
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(50);

    /// <summary>Off: loads never begin.</summary>
    public bool Answers { get; set; } = true;

    /// <summary>Takes the news of the tab that was opened last.</summary>
    public ITabWatcher Page { get; private set; } = null!;

    public string Address { get; private set; } = "";
    public List<string> Scripts { get; } = [];

    /// <summary>Sends the app a message, as "path?name=value".</summary>
    public void Send(string message) => Page.Sent($"zuzu://{message}");

    public Task<IBrowserTab?> Open(TabLook look, ITabWatcher watcher)
    {
        Page = watcher;
        return Task.FromResult<IBrowserTab?>(this);
    }

    public Task Load(string address)
    {
        Address = address;
        if (Answers)
        {
            Page.Started(address);
            Page.Finished(200, address);
        }
        return Task.CompletedTask;
    }

    public Task<string> Run(string script)
    {
        Scripts.Add(script);
        return Task.FromResult("");
    }

    public Task<bool> GoBack() => Task.FromResult(false);
    public Task Change(TabLook look) => Task.CompletedTask;
    public Task Touch(PointerPhase phase, Vector2 at) => Task.CompletedTask;
    public Task Scroll(Vector2 at, Vector2 way) => Task.CompletedTask;
    public Task Press(Key key) => Task.CompletedTask;
    public Task Write(string text) => Task.CompletedTask;
    public Task Compose(string unfinished) => Task.CompletedTask;
    public ValueTask DisposeAsync() => default;
}
