using Stage;

namespace Zuzu;

/// <summary>A component that stands for one game item.</summary>
public abstract class GameItemContextBase : Component
{
    private GameItem? _gameItem;

    public GameItemContext Context { get; set; } = new();

    [Stored]
    public GameItemContext.ContextModeType ContextMode { get => Context.ContextMode; set => Context.ContextMode = value; }

    [Stored]
    public int Number { get => Context.Number; set => Context.Number = value; }

    [Stored]
    public GameItemContextBase? Reference
    {
        get => Context.ReferencedGameItemContextBase;
        set => Context.ReferencedGameItemContextBase = value;
    }

    /// <summary>An item that is selected or referred to is looked up each time, others once.</summary>
    public GameItem? GameItem
    {
        get
        {
            if (_gameItem == null || ContextMode is GameItemContext.ContextModeType.Selected or GameItemContext.ContextModeType.Reference)
                _gameItem = GameItemContext.GetGameItemFromContextReference(Context, GetIBaseGameItemManager());
            return _gameItem;
        }
        set => _gameItem = value;
    }

    public T? GetGameItem<T>() where T : GameItem => GameItem as T;

    public abstract IBaseGameItemManager? GetIBaseGameItemManager();

    protected bool FollowsSelection => Context.GetReferencedContextMode() == GameItemContext.ContextModeType.Selected;

    protected override void OnCreated()
    {
        if (ContextMode == GameItemContext.ContextModeType.FromLoop)
            _ = GameItem;
    }
}
