namespace Zuzu;

/// <summary>Shows something of a game item: once at first, and again when another one is selected.</summary>
public abstract class GameItemDisplay : GameItemContextBase
{
    /// <summary>The game manager may hold another list by the time that this goes.</summary>
    private IBaseGameItemManager? followed;

    /// <summary>Another selection makes it draw again.</summary>
    protected virtual bool RedrawsOnSelection => FollowsSelection;

    /// <summary>Draws what the item has to show.</summary>
    public abstract void RunMethod(bool isStart = true);

    public virtual void SelectedChanged(GameItem? oldItem, GameItem? item) => RunMethod(isStart: false);

    protected override void OnFirstFrame()
    {
        followed = RedrawsOnSelection ? GetIBaseGameItemManager() : null;
        followed?.BaseSelectedChanged += SelectedChanged;
        RunMethod();
    }

    protected override void OnRemoved() => followed?.BaseSelectedChanged -= SelectedChanged;
}
