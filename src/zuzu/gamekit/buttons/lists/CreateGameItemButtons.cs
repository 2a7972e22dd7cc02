using Stage;

namespace Zuzu;

/// <summary>Fills its object with a button for each item of a kind, made from a template.</summary>
public abstract class CreateGameItemButtons<TButton, TItem> : Component
    where TButton : GameItemButton<TItem>
    where TItem : GameItem, new()
{
    /// <summary>The name of the template that carries the button.</summary>
    public string Template = "";

    public GameItemButton.SelectionModeType SelectionMode;
    public string ClickUnlockedSceneToLoad = "";
    public bool ClickToUnlock;

    /// <summary>How a button finds its item.</summary>
    protected virtual GameItemContext.ContextModeType ContextMode => GameItemContext.ContextModeType.FromLoop;

    /// <summary>The numbers of the items, in the order of their buttons; a button is made while the walk stands at its item.</summary>
    protected virtual IEnumerable<int> Numbers => GetGameItemManager().Select(static item => item.number);

    public abstract GameItemManager<TItem, GameItem> GetGameItemManager();

    protected override void OnCreated()
    {
        var template = Library.Template(Template);
        var button = template.Get<TButton>() ?? throw new InvalidOperationException($"the template '{Template}' has no {typeof(TButton).Name}");
        button.ContextMode = ContextMode;
        button.SelectionMode = SelectionMode;
        button.ClickUnlockedSceneToLoad = ClickUnlockedSceneToLoad;
        button.ClickToUnlock = ClickToUnlock;
        foreach (var number in Numbers)
        {
            button.Number = number;
            template.Copy(Object);
        }
    }
}
