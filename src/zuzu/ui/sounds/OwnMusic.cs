using Stage;

namespace Zuzu;

/// <summary>Marks a room that has a tune of its own: the home page's music, which outlasts its scene, ends there.</summary>
public sealed class OwnMusic : Component
{
    protected override void OnShown() => GameManager.Instance?.BackGroundAudioSource?.Stop();
}
