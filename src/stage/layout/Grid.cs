using System.Numerics;

namespace Stage;

/// <summary>Children in cells of one size, line by line from the upper left, each in the middle of its cell.</summary>
public sealed class Grid : ListLayout
{
    /// <summary>Width and height of a cell.</summary>
    [Stored]
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100);

    /// <summary>Cells in a line; 0 for as many as the object is wide.</summary>
    [Stored]
    public int Columns { get; set => Change(ref field, value); }

    protected override Vector2 Block(List<SceneObject> children)
    {
        var columns = Math.Min(PerLine, children.Count);
        var lines = (children.Count + PerLine - 1) / PerLine;
        return Vector2.Max(Vector2.Zero, new Vector2(columns, lines) * (Cell + Spacing) - Spacing);
    }

    protected override void Place(List<SceneObject> children, Vector2 corner, Vector2 block)
    {
        for (var i = 0; i < children.Count; i++)
        {
            var middle = new Vector2(corner.X, corner.Y + block.Y)
                + new Vector2(i % PerLine, -(i / PerLine)) * (Cell + Spacing)
                + new Vector2(Cell.X, -Cell.Y) / 2;
            Put(children[i], middle - children[i].Extent / 2);
        }
    }

    private int PerLine => Columns > 0 ? Columns
        : Math.Max(1, (int)((Object.Extent.X - Left - Right + Spacing.X) / Math.Max(1, Cell.X + Spacing.X)));
}
