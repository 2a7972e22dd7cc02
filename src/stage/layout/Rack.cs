using System.Numerics;

namespace Stage;

/// <summary>
/// Children side by side, all as high as the rack. The narrow ones share one column and its height, where the first of them
/// stands; so there is no gap, whichever are hidden.
/// </summary>
public sealed class Rack : ListLayout
{
    /// <summary>The width of the shared column; a child that is wider stands alone.</summary>
    [Stored]
    public float Narrow { get; set => Change(ref field, value); }

    protected override Vector2 Block(List<SceneObject> children)
    {
        var (width, hasColumn) = (-Spacing.X, false);
        foreach (var child in children)
        {
            if (!IsNarrow(child) || !hasColumn)
                width += Math.Max(child.Extent.X, Narrow) + Spacing.X;
            hasColumn |= IsNarrow(child);
        }
        return new(Math.Max(width, 0), Object.Extent.Y - Top - Bottom);
    }

    protected override void Place(List<SceneObject> children, Vector2 corner, Vector2 block)
    {
        var share = (block.Y + Spacing.Y) / Math.Max(1, children.Count(IsNarrow));
        Vector2? column = null;
        foreach (var child in children)
        {
            var isStacked = IsNarrow(child) && column != null;
            if (IsNarrow(child))
                column = (column ?? corner + new Vector2(0, block.Y + Spacing.Y)) - new Vector2(0, share);
            child.Size = IsNarrow(child) ? new(Narrow, share - Spacing.Y) : child.Size with { Y = block.Y };
            Put(child, IsNarrow(child) ? column!.Value : corner);
            if (!isStacked)
                corner.X += child.Extent.X + Spacing.X;
        }
    }

    private bool IsNarrow(SceneObject child) => child.Extent.X <= Narrow;
}
