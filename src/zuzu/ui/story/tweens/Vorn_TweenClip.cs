using Stage;

namespace Zuzu;

/// <summary>A stretch of a <see cref="Vorn_TweenTrack"/>; fading in and out, it blends with its neighbours.</summary>
public sealed class Vorn_TweenClip : TimelineClip
{
    public Vorn_TweenBehaviour template = new();
}
