using System.Numerics;

namespace Stage;

/// <summary>Makes its object as big as its text, its picture, or the children in its row, column or grid.</summary>
public sealed class FitContent : Layout
{
    [Stored]
    public bool Width { get; set => Change(ref field, value); } = true;

    [Stored]
    public bool Height { get; set => Change(ref field, value); } = true;

    public override void Arrange()
    {
        if (Content() is not { } content)
            return;
        var missing = content - Object.Extent;
        Object.Size += new Vector2(Width ? missing.X : 0, Height ? missing.Y : 0);
    }

    private Vector2? Content()
    {
        foreach (var component in Object.Components)
            if (component is Layout { Active: true, Needs: { } needs })
                return needs;
        return Get<Label>() is { } label ? label.Measure(Width ? 0 : Object.Extent.X) : Get<Visual>()?.OwnSize;
    }
}
