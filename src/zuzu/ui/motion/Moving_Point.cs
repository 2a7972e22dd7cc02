using Stage;

namespace Zuzu;

/// <summary>Goes to the place of another object when it is first shown.</summary>
public sealed class Moving_Point : Component
{
    /// <summary>Seconds that the way takes.</summary>
    public float timer = 0.5f;

    [Stored(Required = true)]
    public SceneObject? Target { get; set; }

    protected override void OnFirstFrame() => Object.MoveLocalTo(Target!.LocalAt, timer);
}
