namespace Stage;

/// <summary>Turns an object, in degrees counter-clockwise.</summary>
public sealed class TurnClip : KeyClip<float>
{
    private protected override float Read(string text) => Values.Number(text);

    private protected override void Show(SceneObject target, Keys<float> keys, double time) => target.Turn = keys.Value(time);
}
