namespace Zuzu;

/// <summary>A button for each lesson of the selected chapter.</summary>
public class CustomCreateWorldButtons : CustomCreateGameItemButtons<WorldButton, World>
{
    public override GameItemManager<World, GameItem> GetGameItemManager() => GameManager.Instance!.Worlds;
}
