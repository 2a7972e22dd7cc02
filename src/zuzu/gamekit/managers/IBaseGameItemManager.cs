namespace Zuzu;

/// <summary>The items of one kind, whichever that is.</summary>
public interface IBaseGameItemManager
{
    /// <summary>Hears of the old and the new selection.</summary>
    Action<GameItem?, GameItem?>? BaseSelectedChanged { get; set; }

    GameItem? BaseSelected { get; set; }
    GameItem? BaseEnumeratorCurrent { get; }
    GameItem? BaseGetItem(int number);
}
