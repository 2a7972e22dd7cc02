using Stage;

namespace Zuzu;

/// <summary>
/// An intro that leads through three scenes and back. <see cref="ToolKit.state"/> counts its steps, and the end of a sound or
/// of a film takes the next; step 3 waits for a touch on RuVu.
/// </summary>
public sealed class TestVideo : Component
{
    public VideoPlayer vPlayer = null!;
    public string v1 = "", v2 = "", v3 = "", v4 = "", v5 = "";
    public SoundSource a1 = null!;
    public Clip c2 = null!, c3 = null!, c4 = null!, c5 = null!;
    public SceneObject ruvu = null!, flash1 = null!, flash2 = null!, flash3 = null!, flash4 = null!, flash5 = null!;

    /// <summary>Where this step leads, if it leads away.</summary>
    private static string? SceneOfStep => ToolKit.state switch { 4 => "First", 6 => "Challenge", 8 => "Suger", _ => null };

    protected override void OnFirstFrame()
    {
        vPlayer.Ended.Add(AfterFilm);
        switch (ToolKit.state)
        {
            case 0: Say(a1.Clip, null, flash1); break;
            case 5 when !a1.IsPlaying: Say(c4, flash3, flash4); break;
            case 7 when !a1.IsPlaying: Say(c5, flash4, flash5); break;
        }
    }

    protected override void OnFrame()
    {
        if (a1.IsPlaying)
            return;
        if (ToolKit.state == 1)
            Say(c2, flash1, flash2);
        else if (ToolKit.state == 2)
        {
            a1.Clip = c3;
            OfferRuvu();
        }
        else if (SceneOfStep is { } scene)
        {
            if (ToolKit.state++ == 6)
                flash4.Visible = false;
            ToolKit.nextSceneName(scene);
        }
    }

    private void AfterFilm()
    {
        if (ToolKit.state == 1)
        {
            vPlayer.Film = v2;
            vPlayer.Play();
            ToolKit.state++;
        }
        else if (ToolKit.state == 2)
        {
            vPlayer.Film = v3;
            OfferRuvu();
        }
        else if (SceneOfStep is { } scene)
        {
            ToolKit.loadName = scene;
            ABManager.Instance.analysisManifest();
            ToolKit.state++;
        }
    }

    private void Say(Clip? words, SceneObject? gone, SceneObject shown)
    {
        a1.Clip = words;
        a1.Play();
        gone?.Visible = false;
        shown.Visible = true;
        ToolKit.state++;
    }

    private void OfferRuvu()
    {
        ruvu.Visible = true;
        ToolKit.state++;
    }
}
