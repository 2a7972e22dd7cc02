namespace Stage;

/// <summary>Tells of a finger that strokes over the object sideways: once a stroke, as soon as it is long enough.</summary>
public sealed class Swipe : Component
{
    private bool told;

    /// <summary>Raised with the side that the finger goes to.</summary>
    public readonly Signal<Side> Swiped = new();

    /// <summary>How far the finger has to go.</summary>
    [Stored]
    public float Least { get; set; } = 80;

    protected internal override void OnPointerBeginDrag(Pointer pointer) => told = false;

    protected internal override void OnPointerDrag(Pointer pointer)
    {
        var way = pointer.At - pointer.PressedAt;
        if (told || MathF.Abs(way.X) < Math.Max(Least, MathF.Abs(way.Y)))
            return;
        told = true;
        Swiped.Raise(way.X < 0 ? Side.Left : Side.Right);
    }
}
