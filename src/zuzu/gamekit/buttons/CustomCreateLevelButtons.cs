namespace Zuzu;

/// <summary>A button for each part of the selected lesson that is shown: exercises, or challenges in an older package.</summary>
public class CustomCreateLevelButtons : CreateGameItemButtons<LevelButton, Level>
{
    protected override IEnumerable<int> Numbers =>
        GameManager.Instance!.Worlds.Selected!.Levels!.Where(IsShown).Select(static part => part.number);

    private static bool IsShown(Level part) => HomeCourseDataManger.Instance.curr_class_type == 2
        ? part.ismonster == (ToolKit.PartShowType == LevelAbType.Monster)
        : part.leveltype == 0;
}
