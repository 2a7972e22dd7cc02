namespace Stage;

/// <summary>A place in a list for a record whose class the file chooses: written there, or in a file that many share.</summary>
[Record]
public abstract class Holder
{
    /// <summary>The name of the shared file; empty for a record that is written in place.</summary>
    public string Shared = "";

    public bool IsReference => Shared != "";

    internal abstract Type Kind { get; }

    internal abstract void Hold(object record);
}

/// <inheritdoc/>
public abstract class Holder<T> : Holder where T : class
{
    public T? Inline;

    private (string Name, T? Record) found;

    /// <summary>The record, wherever it is written; none when the shared file is not there, which is reported once.</summary>
    public T? Held
    {
        get
        {
            if (IsReference && found.Name != Shared)
                found = (Shared, Engine.Current.Library.FindShared(Shared) as T);
            return IsReference ? found.Record : Inline;
        }
    }

    internal override Type Kind => typeof(T);

    internal override void Hold(object record) => Inline = (T)record;
}
