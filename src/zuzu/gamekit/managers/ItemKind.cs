namespace Zuzu;

/// <summary>The list that a component takes its item from.</summary>
public enum ItemKind
{
    Characters = GameConfiguration.GameItemType.Character,
    Levels = GameConfiguration.GameItemType.Level,
    Players = GameConfiguration.GameItemType.Player,
    Worlds = GameConfiguration.GameItemType.World,
    GenericItems,
}

/// <summary>Finds the list of a kind as it is now; there is none before the game manager is set up.</summary>
internal static class ItemKinds
{
    public static IBaseGameItemManager? Items(this ItemKind kind) =>
        kind == ItemKind.GenericItems ? GenericGameItemManager.Instance?.GenericGameItems
        : GameManager.Instance is { IsInitialised: true }
            ? GameManager.GetIBaseGameItemManager((GameConfiguration.GameItemType)kind)
        : null;

    public static GameItemManager<T, GameItem>? Of<T>() where T : GameItem, new()
    {
        for (var kind = ItemKind.Characters; kind <= ItemKind.GenericItems; kind++)
            if (kind.Items() is GameItemManager<T, GameItem> items)
                return items;
        return null;
    }
}
