namespace Stage;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }

    internal List<SceneObject> Roots { get; } = [];

    internal bool Loaded { get; set; }
}
