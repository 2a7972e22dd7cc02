using System.Numerics;

namespace Stage;

/// <summary>Keeps the proportions of its object while it fills the one that it stands in.</summary>
public sealed class KeepShape : Layout
{
    /// <summary>Width for a height of 1.</summary>
    [Stored]
    public float Ratio { get; set => Change(ref field, value); } = 1;

    /// <summary>Inside or covering the parent; stretch keeps the width and changes only the height.</summary>
    [Stored]
    public Fit Fit { get; set => Change(ref field, value); } = Fit.Inside;

    public override void Arrange()
    {
        if (Object.Parent?.Extent is not { } room || Ratio <= 0)
            return;
        var wide = room.X / Ratio > room.Y;
        var width = Fit == Fit.Stretch ? Object.Extent.X : wide == (Fit == Fit.Cover) ? room.X : room.Y * Ratio;
        Object.Size += new Vector2(width, width / Ratio) - Object.Extent;
    }
}
