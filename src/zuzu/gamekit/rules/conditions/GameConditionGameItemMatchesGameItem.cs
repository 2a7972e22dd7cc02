/*
 * Holds while the item picked by the inherited context and the item picked by a second context
 * carry the same number. Evaluate gives false without a first item.
 */
namespace Zuzu;

/// <summary>Asks whether two contexts mean the same item.</summary>
public class GameConditionGameItemMatchesGameItem : GameConditionGameItemContextSelectableType
{
    public GameItemContext SecondContext = new();

    public GameItem? SecondGameItem => SecondContext.Need(GetIBaseGameItemManager(), this);

    public override bool Evaluate() => GameItem is { } item && item.number == SecondGameItem?.number;

    /// <summary>
    /// The order matters: SetReferencesFromContainer reads the first entry back into Context and
    /// the second into SecondContext.
    /// </summary>
    public override IReadOnlyList<object?> GetReferencesForContainer() => [Context.Reference, SecondContext.Reference];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        // A list of any other length changes nothing; an entry of another type becomes null.
        if (references is [var first, var second])
            (Context.Reference, SecondContext.Reference) = (first as GameItemContextBase, second as GameItemContextBase);
    }
}
