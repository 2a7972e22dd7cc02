using System.Numerics;

namespace Stage;

/// <summary>Makes an object bigger and smaller.</summary>
public sealed class ScaleClip : KeyClip<Vector2>
{
    private protected override Vector2 Read(string text) => Values.Pair(text);

    private protected override void Show(SceneObject target, Keys<Vector2> keys, double time) => target.Scale = keys.Value(time);
}
