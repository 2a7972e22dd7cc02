namespace Zuzu;

/// <summary>A button for each part of the selected lesson that is shown.</summary>
public class CustomCreateLevelButtons() : CustomCreateLevelItemButtons<LevelButton, Level>("Game")
{
    public override GameItemManager<Level, GameItem> GetGameItemManager() => GameManager.Instance!.Worlds.Selected!.Levels!;
}
