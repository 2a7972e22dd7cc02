namespace Zuzu;

/// <summary>A button for each part of the selected lesson.</summary>
public class CreateLevelButtons : CreateGameItemButtons<LevelButton, Level>
{
    protected override IEnumerable<int> Numbers => GameManager.Instance!.Levels.Select(static part => part.number);
}
