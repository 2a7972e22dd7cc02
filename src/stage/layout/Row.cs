using System.Numerics;

namespace Stage;

/// <summary>Children side by side, from the left.</summary>
public sealed class Row : ListLayout
{
    /// <summary>How much lower every second child stands, so that a row looks like a garland.</summary>
    [Stored]
    public float Sway { get; set => Change(ref field, value); }

    protected override Vector2 Block(List<SceneObject> children)
    {
        var block = new Vector2(Math.Max(0, children.Count - 1) * Spacing.X, 0);
        foreach (var child in children)
            block = new(block.X + child.Extent.X, Math.Max(block.Y, child.Extent.Y));
        return block;
    }

    protected override void Place(List<SceneObject> children, Vector2 corner, Vector2 block)
    {
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            Put(child, corner + new Vector2(0, (block.Y - child.Extent.Y) * Align.Y + (i % 2 == 0 ? Sway : -Sway) / 2));
            corner.X += child.Extent.X + Spacing.X;
        }
    }
}
