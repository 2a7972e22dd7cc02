namespace Zuzu;

/// <summary>Shows something of a game item: once at first, and again when another one is selected.</summary>
public abstract class GameItemDisplay : GameItemContextBase
{
    /// <summary>Draws what the item has to show.</summary>
    public abstract void RunMethod(bool isStart = true);

    public virtual void SelectedChanged(GameItem? oldItem, GameItem? item) => RunMethod(false);

    protected override void OnFirstFrame()
    {
        if (FollowsSelection && GetIBaseGameItemManager() is { } manager)
            manager.BaseSelectedChanged += SelectedChanged;
        RunMethod();
    }

    protected override void OnRemoved()
    {
        if (FollowsSelection && GetIBaseGameItemManager() is { } manager)
            manager.BaseSelectedChanged -= SelectedChanged;
    }
}
