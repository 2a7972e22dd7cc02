namespace Zuzu;

/// <summary>A button for each lesson.</summary>
public class CreateWorldButtons : CreateGameItemButtons<WorldButton, World>
{
    protected override IEnumerable<int> Numbers => GameManager.Instance!.Worlds.Select(static lesson => lesson.number);
}
