namespace Stage;

/// <summary>Changes the opacity of an object: of its group if it has one, else of what it shows itself.</summary>
public sealed class FadeClip : KeyClip<float>
{
    private protected override float Read(string text) => Values.Number(text);

    private protected override void Show(SceneObject target, Keys<float> keys, double time)
    {
        if (target.Get<Group>() is { } group)
            group.Opacity = keys.Value(time);
        else
            target.Get<Visual>()?.Opacity = keys.Value(time);
    }
}
