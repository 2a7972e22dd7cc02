using System.Numerics;

namespace Stage;

/// <summary>Leads an object from place to place.</summary>
public sealed class MoveClip : KeyClip<Vector2>
{
    private protected override Vector2 Read(string text) => Values.Pair(text);

    private protected override void Show(SceneObject target, Keys<Vector2> keys, double time) => target.At = keys.Value(time);
}
