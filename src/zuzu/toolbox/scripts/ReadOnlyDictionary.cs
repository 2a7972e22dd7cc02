/*
 * Wraps the given dictionary without copying it, so later changes to that one show here. The base
 * class hides its refusing members behind the interface; here they are public, and naming
 * IDictionary again makes calls through the interface land on them too.
 */
namespace Zuzu;

/// <summary>A view of a dictionary that refuses every change, also to scripts, which see no interfaces.</summary>
public sealed class ReadOnlyDictionary<TKey, TValue>(IDictionary<TKey, TValue> dictionary)
    : System.Collections.ObjectModel.ReadOnlyDictionary<TKey, TValue>(dictionary), IDictionary<TKey, TValue> where TKey : notnull
{
    public bool IsReadOnly => true;

    /// <summary>
    /// Reading goes to the wrapped dictionary; only setting throws.
    /// </summary>
    public new TValue this[TKey key] { get => base[key]; set => throw ReadOnlyException(); }

    public void Add(TKey key, TValue value) => throw ReadOnlyException();
    public void Add(KeyValuePair<TKey, TValue> item) => throw ReadOnlyException();
    public bool Remove(TKey key) => throw ReadOnlyException();
    public bool Remove(KeyValuePair<TKey, TValue> item) => throw ReadOnlyException();
    public void Clear() => throw ReadOnlyException();

    private static NotSupportedException ReadOnlyException() => new("This dictionary is read-only");
}
