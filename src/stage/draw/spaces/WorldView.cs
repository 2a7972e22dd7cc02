namespace Stage;

/// <summary>
/// A second, live view of a part of a world, around an object of a page; a <see cref="Mask"/> on that object is its frame.
/// Nothing in it can be pressed.
/// </summary>
public sealed class WorldView : Component
{
    /// <summary>The tree that is seen; it holds no masks and no <see cref="WorldCanvas"/>.</summary>
    [Stored]
    public SceneObject Shows { get; set; } = null!;

    /// <summary>What the view is centred on. If it is <see cref="OffScreen"/>, what stands in it is seen here alone.</summary>
    [Stored]
    public SceneObject Camera { get; set; } = null!;

    /// <summary>How big a unit of the world is on the page.</summary>
    [Stored]
    public float Unit { get; set; } = World.PixelsPerUnit;
}
