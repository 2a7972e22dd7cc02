namespace Stage;

/// <summary>What the back key (escape) does: only the handler that came last and whose component is active takes it.</summary>
public sealed class BackKey
{
    private readonly List<(Action Handler, Component? Owner)> handlers = [];

    public void Add(Action handler) => handlers.Add((handler, handler.Target as Component ?? Engine.Current.Running));

    public void Remove(Action handler)
    {
        var place = handlers.FindLastIndex(each => each.Handler == handler);
        if (place >= 0)
            handlers.RemoveAt(place);
    }

    internal void Press(Engine engine)
    {
        handlers.RemoveAll(static each => each.Owner is { Removed: true });
        var (handler, owner) = handlers.FindLast(each => each.Owner is not { Active: false } && !IsCovered(each.Owner));
        if (handler != null)
            engine.Run(owner, handler, static handler => handler());

        bool IsCovered(Component? owner) => engine.Scenes.Cover != null && owner?.Object.Scene == engine.Scenes.Active;
    }
}
