using System.Numerics;

namespace Stage;

/// <summary>
/// Moves its content under the finger. Let go, the content runs on and slows down; past an end it gives a little and
/// comes back. The content's parent is the window that it is seen through. It goes on while game time stands still.
/// </summary>
public sealed class ScrollArea : Component
{
    private const float Step = (float)Clock.FrameStep;

    /// <summary>The share of the speed that a frame leaves.</summary>
    private const float Glide = 0.967f;

    /// <summary>How hard an end pulls back.</summary>
    private const float Pull = 14;

    /// <summary>The speed that a notch of the wheel adds.</summary>
    private const float Notch = 300;

    private Pointer? finger;
    private Vector2 pulled;
    private Vector2 before;
    private Vector2 told = new(float.NaN);
    private (float From, float To) toldView;

    /// <summary>Raised with <see cref="Place"/> in each frame that changed it, or what is in view past an end.</summary>
    public readonly Signal<Vector2> Moved = new();

    /// <summary>The object that moves.</summary>
    [Stored(Required = true)]
    public SceneObject? Content { get; set; }

    /// <summary>Whether it moves to the left and right.</summary>
    [Stored]
    public bool Sideways { get; set; }

    /// <summary>Whether it moves up and down.</summary>
    [Stored]
    public bool Upright { get; set; } = true;

    [Stored]
    public ScrollBar? SidewaysBar { get; set; }

    [Stored]
    public ScrollBar? UprightBar { get; set; }

    /// <summary>Units a second; exactly 0 at rest.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>What is in view: x from 0 (left) to 1 (right), y from 0 (bottom) to 1 (top).</summary>
    public Vector2 Place
    {
        get
        {
            var (low, high) = Range();
            var corner = Corner;
            return Vector2.Clamp(
                new(high.X > low.X ? (high.X - corner.X) / (high.X - low.X) : 0, high.Y > low.Y ? (high.Y - corner.Y) / (high.Y - low.Y) : 1),
                Vector2.Zero,
                Vector2.One);
        }
        set
        {
            Engine.Settle();
            var (low, high) = Range();
            Velocity = Vector2.Zero;
            Corner = Vector2.Lerp(high, low, Vector2.Clamp(value, Vector2.Zero, Vector2.One));
        }
    }

    /// <summary>The part of the content that is in view, counted from its beginning: its left end, or its top.</summary>
    internal (float From, float To) View
    {
        get
        {
            var from = Sideways ? -Corner.X : Corner.Y + ContentSize.Y - Window.Extent.Y;
            return (from, from + (Sideways ? Window.Extent.X : Window.Extent.Y));
        }
    }

    private SceneObject Window => Content!.Parent!;

    private Vector2 ContentSize => Content!.Extent * Content.Scale;

    /// <summary>The content's lower left corner, from that of the window.</summary>
    private Vector2 Corner
    {
        get => Content!.LocalAt + Window.Pivot * Window.Extent - Content.Pivot * ContentSize;
        set => Content!.LocalAt = value - Window.Pivot * Window.Extent + Content.Pivot * ContentSize;
    }

    protected internal override void OnCreated()
    {
        SidewaysBar?.Changed.Add(x => Follow(told with { X = x }));
        UprightBar?.Changed.Add(y => Follow(told with { Y = y }));
    }

    protected internal override bool TakesFurtherFingers => true;

    protected internal override void OnPointerPotentialDrag(Pointer pointer) => Velocity = Vector2.Zero;

    protected internal override void OnPointerBeginDrag(Pointer pointer)
    {
        finger = pointer;
        pulled = Corner;
    }

    protected internal override void OnPointerDrag(Pointer pointer)
    {
        if (pointer != finger)
            return;
        pulled += Allowed(Window.FromScreen(pointer.At) - Window.FromScreen(pointer.At - pointer.Movement));
        Corner = Give(pulled);
    }

    protected internal override void OnPointerEndDrag(Pointer pointer)
    {
        if (pointer == finger)
            finger = null;
    }

    protected internal override void OnPointerScroll(Pointer pointer)
    {
        var notches = Upright ? pointer.Wheel : new(pointer.Wheel.X - pointer.Wheel.Y, 0);
        Velocity -= Allowed(notches) * Notch;
    }

    protected internal override void OnLateFrame()
    {
        Engine.Settle();
        if (finger != null)
            Velocity = Vector2.Lerp(Velocity, (Corner - before) / Step, 0.4f);
        else
            Run();
        before = Corner;
        Tell();
    }

    protected internal override void OnHidden()
    {
        finger = null;
        Velocity = Vector2.Zero;
    }

    private Vector2 Allowed(Vector2 way) => new(Sideways ? way.X : 0, Upright ? way.Y : 0);

    /// <summary>Where the corner may stand; content that is smaller than the window keeps to its upper left.</summary>
    private (Vector2 Low, Vector2 High) Range()
    {
        var room = Window.Extent - ContentSize;
        var (low, high) = (Corner, Corner);
        if (Sideways)
            (low.X, high.X) = (Math.Min(0, room.X), 0);
        if (Upright)
            (low.Y, high.Y) = (room.Y, Math.Max(0, room.Y));
        return (low, high);
    }

    /// <summary>The farther it is pulled past an end, the less it follows.</summary>
    private Vector2 Give(Vector2 corner)
    {
        var (low, high) = Range();
        var end = Vector2.Clamp(corner, low, high);
        var over = corner - end;
        return end + over / (Vector2.One + Vector2.Abs(over) * 2 / Window.Extent);
    }

    private void Run()
    {
        var (low, high) = Range();
        var corner = Corner;
        var end = Vector2.Clamp(corner, low, high);
        if (Velocity == Vector2.Zero && Vector2.Distance(end, corner) < 0.01f)
            return;
        var speed = Velocity;
        for (var axis = 0; axis < 2; axis++)
        {
            var over = corner[axis] - end[axis];
            speed[axis] = over == 0 ? speed[axis] * Glide : speed[axis] - (over * Pull + 2 * speed[axis]) * Pull * Step;
            corner[axis] += speed[axis] * Step;
            if (MathF.Abs(speed[axis]) > 5 || MathF.Abs(over) > 0.5f)
                continue;
            speed[axis] = 0;
            corner[axis] = end[axis];
        }
        Velocity = speed;
        Corner = corner;
    }

    private void Follow(Vector2 bars)
    {
        if (bars != told)
            Place = bars;
    }

    private void Tell()
    {
        var place = Place;
        SidewaysBar?.Length = ShareInView(0);
        UprightBar?.Length = ShareInView(1);
        if (place == told && View == toldView)
            return;
        (told, toldView) = (place, View);
        SidewaysBar?.Value = place.X;
        UprightBar?.Value = place.Y;
        Moved.Raise(place);
    }

    private float ShareInView(int axis) => Math.Clamp(Window.Extent[axis] / Math.Max(1, ContentSize[axis]), 0, 1);
}
