using Stage;

namespace Zuzu;

/// <summary>Fills its object with a button for each item of a kind, made from a template.</summary>
/// <param name="scene">Where a press on an open item leads unless the scene file says otherwise.</param>
public abstract class CreateGameItemButtons<TButton, TItem>(string scene = "") : Component
    where TButton : GameItemButton<TItem>
    where TItem : GameItem, new()
{
    /// <summary>The name of the template that carries the button.</summary>
    public string Template = "";

    public GameItemButton.SelectionModeType SelectionMode;
    public string ClickUnlockedSceneToLoad = scene;
    public bool ClickToUnlock;

    /// <summary>How a button finds its item.</summary>
    protected virtual GameItemContext.ContextModeType ContextMode => GameItemContext.ContextModeType.FromLoop;

    /// <summary>The numbers of the items, in the order of their buttons; a button is made while the walk stands at its item.</summary>
    protected virtual IEnumerable<int> Numbers => GetGameItemManager().Select(static item => item.number);

    public virtual GameItemManager<TItem, GameItem> GetGameItemManager() => ItemKinds.Of<TItem>() ?? new();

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

public class CreateLevelButtons() : CreateGameItemButtons<LevelButton, Level>("Game");
public class CreateWorldButtons() : CreateGameItemButtons<WorldButton, World>("Menu");
public class CreateCharacterButtons : CreateGameItemButtons<CharacterButton, Character>;
public class CreateGenericGameItemButtons : CreateGameItemButtons<GenericGameItemButton, GenericGameItem>;
