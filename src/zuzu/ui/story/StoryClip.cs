using Stage;

namespace Zuzu;

/// <summary>A clip that steers the story of a lesson.</summary>
public abstract class StoryClip : TimelineClip
{
    /// <summary>The object that plays the story; left out, it is the one that plays this clip.</summary>
    public SceneObject? timeline;

    protected Timeline? Story => (timeline ?? Player.Object).Get<Timeline>();
}
