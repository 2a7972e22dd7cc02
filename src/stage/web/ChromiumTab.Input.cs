using System.Numerics;

namespace Stage;

/// <content>Touches, wheel and keys.</content>
internal sealed partial class ChromiumTab
{
    /// <summary>The keys that print nothing, as pages know them.</summary>
    private static readonly Dictionary<Key, (string Name, int Code)> Keys = new()
    {
        [Key.Backspace] = ("Backspace", 8),
        [Key.Tab] = ("Tab", 9),
        [Key.Enter] = ("Enter", 13),
        [Key.PageUp] = ("PageUp", 33),
        [Key.PageDown] = ("PageDown", 34),
        [Key.End] = ("End", 35),
        [Key.Home] = ("Home", 36),
        [Key.Left] = ("ArrowLeft", 37),
        [Key.Up] = ("ArrowUp", 38),
        [Key.Right] = ("ArrowRight", 39),
        [Key.Down] = ("ArrowDown", 40),
        [Key.Delete] = ("Delete", 46),
    };

    public async Task Touch(PointerPhase phase, Vector2 at)
    {
        var type = phase switch
        {
            PointerPhase.Began => "touchStart",
            PointerPhase.Moved => "touchMove",
            PointerPhase.Ended => "touchEnd",
            _ => "touchCancel",
        };
        object[] touchPoints = phase is PointerPhase.Began or PointerPhase.Moved ? [new { x = at.X, y = at.Y }] : [];
        var taken = Send("Input.dispatchTouchEvent", new { type, touchPoints });
        // waiting for a busy page would make a long press of a tap
        if (phase != PointerPhase.Began)
            await taken;
        if (phase == PointerPhase.Ended)
            await Run(Settled);
    }

    public Task Scroll(Vector2 at, Vector2 way) =>
        Send("Input.dispatchMouseEvent", new { type = "mouseWheel", x = at.X, y = at.Y, deltaX = way.X, deltaY = way.Y });

    public async Task Press(Key key)
    {
        if (!Keys.TryGetValue(key, out var known))
            return;
        await Dispatch("keyDown", key == Key.Enter ? "\r" : "");
        await Dispatch("keyUp", "");

        Task Dispatch(string type, string text) =>
            Send("Input.dispatchKeyEvent",
                new { type, text, key = known.Name, code = known.Name, windowsVirtualKeyCode = known.Code });
    }

    public Task Write(string text) => Send("Input.insertText", new { text });

    public Task Compose(string unfinished) =>
        Send("Input.imeSetComposition",
            new { text = unfinished, selectionStart = unfinished.Length, selectionEnd = unfinished.Length });
}
