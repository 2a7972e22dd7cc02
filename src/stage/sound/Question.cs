namespace Stage;

/// <summary>Asks when its panel is shown. Until the panel is gone, nobody else has the word.</summary>
public sealed class Question : Component
{
    private SoundSource? voice;
    private bool wasAsked;

    [Stored]
    public Clip? Line { get; set; }

    /// <summary>It waits unheard, beneath another page.</summary>
    internal bool Silent => voice!.Silent;

    protected internal override void OnShown()
    {
        Engine.Speaker.Add(this);
        wasAsked = false;
        Ask();
    }

    protected internal override void OnHidden() => Engine.Speaker.Remove(this);

    /// <summary>Asks once, as soon as it has the word.</summary>
    internal void Ask()
    {
        if (wasAsked)
            return;
        voice ??= Object.Add<SoundSource>();
        voice.Clip = Line;
        voice.Play();
        wasAsked = voice.IsPlaying;
    }
}
