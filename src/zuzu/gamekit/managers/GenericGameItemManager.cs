namespace Zuzu;

/// <summary>Holds the items without a fixed role, from the scene that it stands in to the end of the app.</summary>
public class GenericGameItemManager : SingletonPersistant<GenericGameItemManager>
{
    public bool AutoCreateItems;
    public int NumberOfItems = 10;

    /// <summary>Changes nothing: items that lie in the bundles are always taken.</summary>
    public bool LoadFromResources;

    public GameItem.UnlockModeType UnlockMode;
    public int CoinsToUnlock = 10;

    public GameItemManager<GenericGameItem, GameItem>? GenericGameItems { get; set; }

    protected override void GameSetup()
    {
        base.GameSetup();
        if (!AutoCreateItems)
            return;
        GenericGameItems = new();
        GenericGameItems.Load(1, NumberOfItems, UnlockMode == GameItem.UnlockModeType.Coins ? CoinsToUnlock : -1);
    }
}
