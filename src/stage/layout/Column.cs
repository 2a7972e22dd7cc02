/*
 * Stacks children for ListLayout, which aligns the block that Block measures and passes its corner
 * to Place.
 */
using System.Numerics;

namespace Stage;

/// <summary>Children one below the other, from the top.</summary>
public sealed class Column : ListLayout
{
    protected override Vector2 Block(List<SceneObject> children)
    {
        // Three children have two gaps; with none, Max keeps the height at 0.
        var block = new Vector2(0, Math.Max(0, children.Count - 1) * Spacing.Y);
        foreach (var child in children)
            block = new(Math.Max(block.X, child.Extent.X), block.Y + child.Extent.Y);
        return block;
    }

    protected override void Place(List<SceneObject> children, Vector2 corner, Vector2 block)
    {
        // Starts at the top edge and goes down, as Put wants lower corners.
        corner.Y += block.Y;
        foreach (var child in children)
        {
            corner.Y -= child.Extent.Y;
            Put(child, corner + new Vector2((block.X - child.Extent.X) * Align.X, 0));
            corner.Y -= Spacing.Y;
        }
    }
}
