using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <content>Fingers, wheel and keys go on into the page. The mouse is a finger there.</content>
public sealed partial class WebView : IKeyboardListener
{
    private const float PixelsOfANotch = 80;

    private Pointer? finger;

    /// <summary>Where the finger is now; moves that the page had no time for are left out.</summary>
    private Vector2 fingerAt;
    private bool isMoving;

    /// <summary>The back key goes to the page before, or asks to close.</summary>
    public bool TakesBackKey
    {
        get;
        set
        {
            field = value;
            Input.Back.Remove(GoBack);
            if (value)
                Input.Back.Add(GoBack);
        }
    }

    public SceneObject? TextPlace { get; private set; }

    public void Press(Key key) => Queue(tab => tab.Press(key));

    public void Write(string text) => Queue(tab => tab.Write(text));

    public void Compose(string unfinished) => Queue(tab => tab.Compose(unfinished));

    protected internal override bool TakesFurtherFingers => true;

    protected internal override void OnCreated() => TakesBackKey = true;

    protected internal override void OnPointerSelect(Pointer pointer) { }

    /// <summary>The finger that came last counts, so one that rests is in nobody's way.</summary>
    protected internal override void OnPointerDown(Pointer pointer)
    {
        if (pointer.Button != PointerButton.Left)
            return;
        if (finger != null)
            Touch(PointerPhase.Cancelled, finger);
        Touch(PointerPhase.Began, finger = pointer);
    }

    protected internal override void OnPointerDrag(Pointer pointer)
    {
        if (pointer != finger)
            return;
        fingerAt = InPage(pointer);
        if (!Interlocked.Exchange(ref isMoving, true))
            Queue(tab =>
            {
                Volatile.Write(ref isMoving, false);
                return tab.Touch(PointerPhase.Moved, fingerAt);
            });
    }

    protected internal override void OnPointerUp(Pointer pointer)
    {
        if (pointer != finger)
            return;
        Touch(pointer.Phase == PointerPhase.Cancelled ? PointerPhase.Cancelled : PointerPhase.Ended, pointer);
        finger = null;
    }

    protected internal override void OnPointerScroll(Pointer pointer)
    {
        var (at, way) = (InPage(pointer), pointer.Wheel * new Vector2(PixelsOfANotch, -PixelsOfANotch));
        Queue(tab => tab.Scroll(at, way));
    }

    private void Touch(PointerPhase phase, Pointer pointer)
    {
        var at = InPage(pointer);
        Queue(tab => tab.Touch(phase, at));
    }

    private Vector2 InPage(Pointer pointer)
    {
        var fromLowerLeft = Object.FromScreen(pointer.At) + Object.Pivot * Object.Extent;
        return new Vector2(fromLowerLeft.X, Object.Extent.Y - fromLowerLeft.Y) / UnitsOfAPixel;
    }

    /// <summary>Waits for no other job: a page that hangs or is not there yet can be left, too.</summary>
    private void GoBack()
    {
        var tab = opening is { IsCompletedSuccessfully: true } ? opening.Result : null;
        Engine.Background(() => tab?.GoBack() ?? Task.FromResult(false), wentBack =>
        {
            if (!wentBack && !closed && ShouldClose?.Invoke(this) != false)
                Close();
        }, this);
    }

    /// <summary>An empty object stands over the page's field, so that word lists open beside it.</summary>
    private void PlaceText(SKRect? field)
    {
        TextPlace?.Remove();
        TextPlace = field is not { } box ? null : Scenes.Enter(new SceneObject("Text")
        {
            AnchorMin = Vector2.UnitY,
            AnchorMax = Vector2.UnitY,
            At = new Vector2(box.MidX, -box.MidY) * UnitsOfAPixel,
            Size = new Vector2(box.Width, box.Height) * UnitsOfAPixel,
        }, Object);
    }
}
