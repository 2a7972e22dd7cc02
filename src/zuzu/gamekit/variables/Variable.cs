namespace Zuzu;

/// <summary>One named value of a game item.</summary>
public class Variable<T>
{
    public string Tag { get; set; } = "";
    public LocalisableText? Name { get; set; }
    public string Category { get; set; } = "";
    public T? DefaultValue { get; set; }

    /// <summary>The value is kept in the user's preferences.</summary>
    public bool PersistChanges { get; set; }

    public T? Value { get; set; }
}
