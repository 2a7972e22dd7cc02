using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>
/// A web page in the object's rectangle. It is neither seen nor touched until it is <see cref="Shown"/>; films in it play
/// in place and by themselves. All that it does counts as work in the background.
/// </summary>
public sealed partial class WebView : LivePicture
{
    /// <summary>A portrait screen is as wide as a phone: 360 CSS pixels.</summary>
    public const float UnitsOfAPixel = 3;

    private Task<IBrowserTab?>? opening;
    private Task queue = Task.CompletedTask;
    private TaskCompletionSource? loading;
    private TabLook look;
    private SKImage? newest;
    private volatile bool closed;

    public WebView() => TakesHits = false;

    public event Action<WebView, string>? PageStarted;

    /// <summary>With the status of the reply and the address.</summary>
    public event Action<WebView, int, string>? PageFinished;

    public event Action<WebView, WebMessage>? MessageReceived;

    /// <summary>
    /// The back key was pressed and there is no earlier page. The answer says whether the view may close itself.
    /// </summary>
    public event Func<WebView, bool>? ShouldClose;

    /// <summary>It cannot go on, and closes.</summary>
    public event Action<WebView, WebTrouble>? Failed;

    /// <summary>What it was last told to load.</summary>
    public string Address { get; private set; } = "";

    /// <inheritdoc cref="TabLook.ScrollBars"/>
    public bool ScrollBars { get; set; } = true;

    /// <inheritdoc cref="TabLook.Callout"/>
    public bool Callout { get; set; } = true;

    public bool Shown
    {
        get;
        set
        {
            TakesHits = field = value;
            Repaint();
            if (value)
                Input.Select(Object);
        }
    }

    private TabLook Look =>
        new(ToPixels(Object.Extent.X), ToPixels(Object.Extent.Y), Library.Sharpness * UnitsOfAPixel, ScrollBars, Callout);

    /// <summary>A new view that covers an object and follows it.</summary>
    public static WebView Over(SceneObject area)
    {
        var cover = new SceneObject(nameof(WebView)) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };
        return Scenes.Enter(cover, area).Add<WebView>();
    }

    /// <summary>Begins to load a page; only http and https load. Whatever comes of it, comes later than this call.</summary>
    public void Load(string address)
    {
        Address = address;
        if (!Display.IsWebAddress(address))
            Later(() => Fail(WebTrouble.Broken, "it is no web address"));
        else if (Engine.Browser is not { } browser)
            Later(() => Fail(WebTrouble.NoBrowser, "there is no browser"));
        else
        {
            opening ??= Open(browser, look = Look, new Watcher(this, Engine));
            AwaitPage();
            Queue(tab => tab.Load(address));
        }
    }

    /// <summary>Runs a script in the page; its value comes back as text.</summary>
    public void Run(string script, Action<string>? then = null) =>
        Queue(async tab => (await tab.Run(script)) is var value && then != null ? () => then(value) : null);

    /// <summary>Ends the page with all that it has stored, and takes the view away. Nobody hears of it again.</summary>
    public void Close()
    {
        LetGo();
        Shown = false;
        Object.Remove();
    }

    protected internal override void OnFrame()
    {
        if (opening != null && look != Look)
            Reshape(look = Look);
        if (Shown && Interlocked.Exchange(ref newest, null) is { } picture)
            Present(picture);
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (Shown)
            base.Draw(canvas, size, opacity);
    }

    protected internal override void OnRemoved()
    {
        LetGo();
        base.OnRemoved();
    }

    private static Task<IBrowserTab?> Open(IBrowser browser, TabLook look, Watcher watcher) =>
        Task.Run(() => browser.Open(look, watcher));

    private static int ToPixels(float units) => Math.Max(1, (int)MathF.Round(units / UnitsOfAPixel));

    private void Reshape(TabLook wanted) => Queue(tab => tab.Change(wanted));

    private void Later(Action action) => Engine.Background(static () => Task.FromResult(true), _ => action(), this);

    /// <summary>Holds the clock of tests until the page is there, and gives up when that takes too long.</summary>
    private void AwaitPage()
    {
        if (loading is { Task.IsCompleted: false })
            return;
        loading = new(TaskCreationOptions.RunContinuationsAsynchronously);
        var (page, patience) = (loading.Task, Engine.Browser!.Patience);
        Engine.Background(() => Task.WhenAny(page, Task.Delay(patience)), _ =>
        {
            if (!page.IsCompleted)
                Fail(WebTrouble.Broken, "it takes too long");
        }, this);
    }

    private void Queue(Func<IBrowserTab, Task> job) => Queue(async tab =>
    {
        await job(tab);
        return null;
    });

    /// <summary>Does a job after those before it. What it gives back is done on the main thread.</summary>
    private void Queue(Func<IBrowserTab, Task<Action?>> job)
    {
        if (opening == null || closed)
            return;
        var before = queue;
        var turn = Task.Run(async () =>
        {
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return await opening is { } tab && !closed ? await job(tab) : null;
        });
        queue = turn;
        Engine.Background(() => turn, then =>
        {
            if (!closed)
                then?.Invoke();
        }, this);
    }

    private void Fail(WebTrouble trouble, string reason)
    {
        if (closed)
            return;
        // the query may name the user
        Log.Warning($"{Address.Split('?')[0]} is not shown: {reason}");
        Failed?.Invoke(this, trouble);
        Close();
    }

    private void LetGo()
    {
        if (closed)
            return;
        closed = true;
        TakesBackKey = false;
        loading?.TrySetResult();
        Interlocked.Exchange(ref newest, null)?.Dispose();
        if (opening != null)
            _ = Task.Run(async () => await ((await opening)?.DisposeAsync() ?? default));
    }

    /// <summary>Brings the news of the tab to the main thread, as long as the view wants any.</summary>
    private sealed class Watcher(WebView view, Engine engine) : ITabWatcher
    {
        public void Started(string address) => Tell(() =>
        {
            view.AwaitPage();
            view.PlaceText(null);
            view.PageStarted?.Invoke(view, address);
        });

        public void Finished(int status, string address) => Tell(() =>
        {
            view.loading?.TrySetResult();
            view.PageFinished?.Invoke(view, status, address);
        });

        public void Sent(string address) => Tell(() => view.MessageReceived?.Invoke(view, WebMessage.Parse(address)));

        public void Painted(SKImage picture) => Interlocked.Exchange(ref view.newest, picture)?.Dispose();

        public void Focused(SKRect? field) => Tell(() => view.PlaceText(field));

        public void Failed(string reason) => Tell(() => view.Fail(WebTrouble.Broken, reason));

        private void Tell(Action news) => engine.Post(() =>
        {
            if (!view.closed)
                engine.Run(view, news, static news => news());
        });
    }
}
