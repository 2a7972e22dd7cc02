namespace Stage;

/// <summary>Asks when its panel is shown. Until the panel is gone, nobody else has the word.</summary>
public sealed class Question : Component
{
    private SoundSource? voice;

    [Stored]
    public Clip? Line { get; set; }

    protected internal override void OnShown()
    {
        Engine.Speaker.Add(this);
        Ask();
    }

    protected internal override void OnHidden() => Engine.Speaker.Remove(this);

    internal void Ask()
    {
        voice ??= Object.Add<SoundSource>();
        voice.Clip = Line;
        voice.Play();
    }
}
