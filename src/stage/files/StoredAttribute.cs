namespace Stage;

/// <summary>
/// Marks a property that scene files may set and that copies take along. Public fields are stored without it.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute
{
    /// <summary>A scene file that leaves it out is refused.</summary>
    public bool Required { get; init; }
}
