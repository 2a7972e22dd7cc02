using System.Numerics;

namespace Stage;

/// <summary>Puts the visible children somewhere in the object, inside margins.</summary>
public abstract class ListLayout : Layout
{
    private readonly List<SceneObject> shown = [];

    /// <summary>Room between two children.</summary>
    [Stored]
    public Vector2 Spacing { get; set => Change(ref field, value); }

    [Stored]
    public float Left { get; set => Change(ref field, value); }

    [Stored]
    public float Right { get; set => Change(ref field, value); }

    [Stored]
    public float Top { get; set => Change(ref field, value); }

    [Stored]
    public float Bottom { get; set => Change(ref field, value); }

    /// <summary>Where the children stand when there is room to spare: "left", "top-right", …</summary>
    [Stored]
    public Vector2 Align { get; set => Change(ref field, value); } = new(0.5f);

    public override Vector2? Needs => Block(Shown()) + Margins;

    private Vector2 Margins => new(Left + Right, Top + Bottom);

    public override void Arrange()
    {
        var children = Shown();
        var block = Block(children);
        var spare = Object.Extent - Margins - block;
        Place(children, new Vector2(Left, Bottom) + spare * Align, block);
    }

    /// <summary>Width and height of all children together.</summary>
    protected abstract Vector2 Block(List<SceneObject> children);

    /// <param name="children">What to place.</param>
    /// <param name="corner">The block's lower left corner, from the object's own.</param>
    /// <param name="block">The block's width and height.</param>
    protected abstract void Place(List<SceneObject> children, Vector2 corner, Vector2 block);

    /// <summary>Places a child by its lower left corner.</summary>
    protected void Put(SceneObject child, Vector2 corner) =>
        child.LocalAt = corner - Object.Pivot * Object.Extent + child.Pivot * child.Extent;

    private List<SceneObject> Shown()
    {
        shown.Clear();
        foreach (var child in Object.Children)
            if (child.Visible)
                shown.Add(child);
        return shown;
    }
}
