namespace Zuzu;

/// <summary>Buttons for the lessons of the selected chapter only, in its order.</summary>
public abstract class CustomCreateGameItemButtons<TButton, TItem>(string scene) : CreateGameItemButtons<TButton, TItem>(scene)
    where TButton : GameItemButton<TItem>
    where TItem : GameItem, new()
{
    protected override GameItemContext.ContextModeType ContextMode => GameItemContext.ContextModeType.ByNumber;

    protected override IEnumerable<int> Numbers => HomeCourseDataManger.Instance.SeleScetionWorldIds;
}
