using Stage;

namespace Zuzu;

/// <summary>A story before the exercise of a part. Its time is not the child's.</summary>
public sealed class Prelude : Component
{
    /// <summary>Hidden in the scene until its turn.</summary>
    public SceneObject? exercise;

    /// <summary>Seconds of the story that a child who skips still comes to, one with each press.</summary>
    public List<double> jumpPoints = [];

    /// <summary>Goes to the next jump point, and from the last one to the exercise.</summary>
    public void Skip()
    {
        var story = Get<Timeline>()!;
        if (jumpPoints.Exists(point => point > story.Time))
            new TimelineJump { timeline = story, times = jumpPoints }.Jump();
        else
            HandOver();
    }

    /// <summary>The story is over, or skipped.</summary>
    public void HandOver()
    {
        Object.Visible = false;
        LevelManager.Instance?.IsPlaying = true;
        exercise?.Visible = true;
    }

    protected override void OnFrame() => LevelManager.Instance?.IsPlaying = false;
}
