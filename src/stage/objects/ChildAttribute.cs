namespace Stage;

/// <summary>
/// Fills a field with what stands at a path below the component's object: the object, a component of it, or for an array
/// that component of each of its children. Done before the first step; an empty path means the object itself.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChildAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>May be missing; the field is null or an empty array then.</summary>
    public bool Optional { get; init; }
}
