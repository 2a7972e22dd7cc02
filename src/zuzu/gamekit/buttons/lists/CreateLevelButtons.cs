namespace Zuzu;

/// <summary>A button for each part of the selected lesson.</summary>
public class CreateLevelButtons : CreateGameItemButtons<LevelButton, Level>
{
    public override GameItemManager<Level, GameItem> GetGameItemManager() => GameManager.Instance!.Levels;
}
