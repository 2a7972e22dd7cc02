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

    /// <summary>The numbers of the items, in the order of their buttons.</summary>
    protected abstract IEnumerable<int> Numbers { get; }

    protected override void OnCreated()
    {
        var template = Library.Template(Template);
        var button = template.Get<TButton>()!;
        button.ContextMode = GameItemContext.ContextModeType.ByNumber;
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
