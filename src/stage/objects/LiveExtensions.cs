namespace Stage;

public static class LiveExtensions
{
    /// <summary>The component, or null once it has been removed.</summary>
    public static T? Live<T>(this T? component) where T : Component => component is { Removed: false } ? component : null;

    /// <summary>The object, or null once it has been removed.</summary>
    public static SceneObject? Live(this SceneObject? target) => target is { Removed: false } ? target : null;
}
