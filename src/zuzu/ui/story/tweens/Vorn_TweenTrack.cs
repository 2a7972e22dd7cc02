using Stage;

namespace Zuzu;

/// <summary>Tints, scales and moves one picture along its clips, and leaves it as it found it.</summary>
public sealed class Vorn_TweenTrack : MixingTrack<Vorn_TweenClip>
{
    private readonly Vorn_TweenMixerBehaviour mixer = new();

    /// <summary>Nothing happens to an object without a picture.</summary>
    [Stored(Required = true)]
    public SceneObject? Target { get; set; }

    protected override void Mix(List<Input> now)
    {
        if (Target.Live()?.Get<Picture>() is { } picture)
            mixer.Mix(picture, now);
    }

    protected override void OnEnd() => mixer.Restore();
}
