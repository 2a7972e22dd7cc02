using Stage;

namespace Zuzu;

/// <summary>One named value of a game item.</summary>
[Record]
public class Variable<T>
{
    [Stored] public string Tag { get; set; } = "";
    [Stored] public LocalisableText? Name { get; set; }
    [Stored] public string Category { get; set; } = "";
    [Stored] public T? DefaultValue { get; set; }

    /// <summary>The value is kept in the user's preferences.</summary>
    [Stored] public bool PersistChanges { get; set; }

    public T? Value { get; set; }
}
