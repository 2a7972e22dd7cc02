using Stage;

namespace Zuzu;

/// <summary>A row that shows one kind of entry, and the way in which every ranking hands its rows to its list.</summary>
public abstract class RankRow<TEntry> : RankRow where TEntry : class
{
    /// <summary>A row of the list, filled with an entry; null without one.</summary>
    public static SceneObject? Take(LongList list, TEntry? entry, int index)
    {
        if (entry == null)
            return null;
        var row = list.Take().Get<RankRow<TEntry>>()!;
        if (row.mItemDataIndex < 0)
            row.Init();
        row.SetItemData(entry, index);
        return row.Object;
    }

    /// <summary>Called once for each new row.</summary>
    public virtual void Init()
    {
    }

    public abstract void SetItemData(TEntry entry, int index);
}
