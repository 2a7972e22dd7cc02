namespace Stage;

/// <summary>A record that hands over what it refers to, so that a copy of it can be pointed into the copied tree.</summary>
public interface IRefersToObjects
{
    IReadOnlyList<object?> GetReferencesForContainer();

    /// <summary>Takes them back in the same order.</summary>
    void SetReferencesFromContainer(IReadOnlyList<object?> references);
}
