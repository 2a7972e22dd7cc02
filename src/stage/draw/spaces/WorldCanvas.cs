namespace Stage;

/// <summary>A page that stands in a world and fills its view: inside, one unit is a logical pixel again.</summary>
public sealed class WorldCanvas : InPixels
{
    private World world = null!;

    protected internal override void OnCreated()
    {
        world = Object.Above<World>() ?? throw new InvalidOperationException($"'{Object}' is a canvas of a world but stands in none");
        Object.Size = Engine.Screen.Size;
        FillView();
    }

    protected internal override void OnShown() => OnLateFrame();

    /// <summary>Keeps before the camera; one that moves late in the frame has to stand before the page in the tree.</summary>
    protected internal override void OnLateFrame()
    {
        FillView();
        if (world.Camera is { } camera)
            Object.WorldAt = camera.WorldAt;
    }

    private void FillView() => Object.Scale = new(2 * world.HalfHeight / Engine.Screen.Size.Y);
}
