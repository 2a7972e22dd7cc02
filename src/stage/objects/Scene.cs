namespace Stage;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }

    internal List<SceneObject> Roots { get; } = [];

    /// <summary>Of a scene that lies over another: the pictures that stay in memory when it goes.</summary>
    internal HashSet<Art>? PicturesBeneath { get; init; }

    internal bool Loaded { get; set; }
}
