using Stage;

namespace Zuzu;

/// <summary>Gives the player its lives when the scene begins.</summary>
public class SetLives : Component
{
    public bool UseGlobalLifeCount = true;
    public int Lives;

    protected override void OnFirstFrame()
    {
        if (GameManager.Instance is { Player: { } player } game)
            player.Lives = UseGlobalLifeCount ? game.DefaultLives : Lives;
    }
}
