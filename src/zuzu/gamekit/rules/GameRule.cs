using Stage;

namespace Zuzu;

/// <summary>What actions and conditions share: each is written in a scene file and belongs to a component there.</summary>
[Record]
public abstract class GameRule : IRefersToObjects
{
    private bool toldOfItem;

    /// <summary>The component that made it ready; for a shared one, the last that did.</summary>
    public Component? Owner { get; private set; }

    /// <summary>The package that the child learns in.</summary>
    protected Player? Player => Needed(GameManager.Instance?.Player);

    /// <summary>The selected part.</summary>
    protected Level? Level => Needed(GameManager.Instance?.Levels.Selected);

    public virtual IReadOnlyList<object?> GetReferencesForContainer() => [];

    public virtual void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
    }

    public void InitialiseInternal(Component owner)
    {
        Owner = owner;
        Initialise();
    }

    /// <summary>Gives each of a list its owner; a shared one that is missing is passed over.</summary>
    internal static void InitialiseAll<T>(IEnumerable<Holder<T>> references, Component owner) where T : GameRule
    {
        foreach (var reference in references)
            reference.Held?.InitialiseInternal(owner);
    }

    /// <summary>Once it has its owner.</summary>
    protected virtual void Initialise()
    {
    }

    /// <summary>That something is missing is logged once.</summary>
    protected T? Needed<T>(T? thing) where T : class
    {
        if (thing == null && KitLog.IsNews(ref toldOfItem))
            KitLog.Error($"{GetType().Name} on {Owner?.Object.Name} finds no {typeof(T).Name}");
        return thing;
    }
}
