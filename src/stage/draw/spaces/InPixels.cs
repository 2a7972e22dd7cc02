namespace Stage;

/// <summary>
/// What stands inside measures in pixels and is drawn as on a page, whether the object stands on a page or in a world.
/// </summary>
public class InPixels : Component
{
    protected internal override void OnCreated() => Object.Scale = new(1 / (Object.Parent?.PixelsPerUnit ?? 1));
}
