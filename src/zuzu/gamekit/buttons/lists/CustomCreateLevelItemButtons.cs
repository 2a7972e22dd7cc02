namespace Zuzu;

/// <summary>Buttons for the parts that are shown only: exercises, or challenges in an older package.</summary>
public abstract class CustomCreateLevelItemButtons<TButton, TItem>(string scene) : CreateGameItemButtons<TButton, TItem>(scene)
    where TButton : GameItemButton<TItem>
    where TItem : Level, new()
{
    protected override GameItemContext.ContextModeType ContextMode => GameItemContext.ContextModeType.ByNumber;

    protected override IEnumerable<int> Numbers => GetGameItemManager().Where(IsShown).Select(static part => part.number);

    private static bool IsShown(TItem part) => HomeCourseDataManger.Instance.curr_class_type == CourseType.OldPackage
        ? part.ismonster == (ToolKit.PartShowType == LevelAbType.Monster)
        : part.leveltype == 0;
}
