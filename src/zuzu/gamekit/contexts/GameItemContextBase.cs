using Stage;

namespace Zuzu;

/// <summary>A component that stands for one game item.</summary>
public abstract class GameItemContextBase : Component
{
    private bool toldOfComponent;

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
    public GameItem? GameItem { get => Context.Find(GetIBaseGameItemManager()); set => Context.Found = value; }

    public T? GetGameItem<T>() where T : GameItem => GameItem as T;

    public abstract IBaseGameItemManager? GetIBaseGameItemManager();

    protected bool FollowsSelection => Context.GetReferencedContextMode() == GameItemContext.ContextModeType.Selected;

    /// <summary>The component on the same object that shows the item; that there is none is logged once.</summary>
    protected T? Beside<T>() where T : class
    {
        var component = Get<T>();
        if (component == null && KitLog.IsNews(ref toldOfComponent))
            KitLog.Error($"{Object}: {GetType().Name} needs a {typeof(T).Name} beside it");
        return component;
    }

    protected override void OnCreated()
    {
        if (ContextMode == GameItemContext.ContextModeType.FromLoop)
            _ = GameItem;
    }
}
