namespace Zuzu;

/// <summary>A button for each lesson.</summary>
public class CreateWorldButtons : CreateGameItemButtons<WorldButton, World>
{
    public override GameItemManager<World, GameItem> GetGameItemManager() => GameManager.Instance!.Worlds;
}
