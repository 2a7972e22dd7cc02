using System.Numerics;

namespace Stage;

/// <summary>Tells of two fingers that spread or close, anywhere. A notch of the wheel over the object is a centimetre.</summary>
public sealed class Pinch : Component
{
    /// <summary>The screen's real size is not known; this is that of a tablet.</summary>
    public const float UnitsOfACentimetre = 80;

    public readonly Signal<Step> Pinched = new();

    private float? gap;

    public enum Phase
    {
        Started,
        Updated,
        Ended,
    }

    /// <param name="Centimetres">By how much the fingers are further apart than at the step before.</param>
    public readonly record struct Step(Phase Phase, float Centimetres = 0);

    protected internal override void OnFrame()
    {
        var before = gap;
        gap = Input.Touches is [{ Held: true } one, { Held: true } other, ..] ? Vector2.Distance(one.At, other.At) : null;
        if (gap == before)
            return;
        Pinched.Raise(before == null ? new(Phase.Started)
            : gap == null ? new(Phase.Ended)
            : new(Phase.Updated, (gap.Value - before.Value) / UnitsOfACentimetre));
    }

    protected internal override void OnPointerScroll(Pointer pointer)
    {
        Pinched.Raise(new(Phase.Started));
        Pinched.Raise(new(Phase.Updated, pointer.Wheel.Y));
        Pinched.Raise(new(Phase.Ended));
    }
}
