using Stage;

namespace Zuzu;

/// <summary>A story before the exercise of a part. Its time is not the child's.</summary>
public sealed class Prelude : Component
{
    /// <summary>Hidden in the scene until its turn.</summary>
    public SceneObject? exercise;

    /// <summary>The story is over, or skipped.</summary>
    public void HandOver()
    {
        Object.Visible = false;
        LevelManager.Instance?.IsPlaying = true;
        exercise?.Visible = true;
    }

    protected override void OnFrame() => LevelManager.Instance?.IsPlaying = false;
}
