using Stage;

namespace Zuzu;

/// <summary>Gives the player its health when the scene begins.</summary>
public class SetHealth : Component
{
    public int Health;

    protected override void OnFirstFrame() => GameManager.Instance?.Player?.Health = Health;
}
