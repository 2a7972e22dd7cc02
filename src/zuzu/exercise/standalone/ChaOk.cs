using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>One end, both ends, then two lengths are read off a ruler. Each right step hits the monster, until it runs away.</summary>
public sealed class ChaOk : RulerTask
{
    /// <summary>The first field's way to the other end of the ruler.</summary>
    private static readonly Vector2 toOtherEnd = new Vector2(8.5f, 0.7f) * Stage.World.PixelsPerUnit;

    /// <summary>Repeats the task.</summary>
    public Button bsound = null!;

    /// <summary>Leads from the fields to the ruler.</summary>
    public Picture img2 = null!;

    /// <summary>The sum for a length.</summary>
    public SceneObject c = null!;

    public SoundSource zuzuAudio = null!;

    public Animator monster = null!;

    protected override SoundSource MascotVoice => zuzuAudio;

    protected override string Home => "LoadingPage";

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        bhint.Clicked.Add(onHintClick);
        bsound.Clicked.Add(Repeat);
    }

    protected override void Check()
    {
        switch (state)
        {
            case 0 when Hold((if1, "5")): Hit(); AskForBothEnds(); break;
            case 1 when Hold((if1, "12"), (if2, "5")): Hit(); AskForLength(); break;
            case 2 when Hold((if3!, "10")): Hit(); ShowLastLength(); break;
            case > 2 when Hold((if3!, "12")): ChaseAway(); break;
        }
    }

    private void Repeat()
    {
        if (!audio.IsPlaying)
            audio.Play();
    }

    private void Hit()
    {
        state++;
        monster.Trigger("isHit");
    }

    private void AskForBothEnds()
    {
        (ruler.Art, img2.Art) = (img[0], img[3]);
        if2.Object.Visible = true;
        if1.Text = "";
        if1.Object.At += toOtherEnd;
        s!.Value = 0.75f;
    }

    private void AskForLength()
    {
        if1.Object.Visible = if2.Object.Visible = img2.Object.Visible = false;
        ruler.Art = img[1];
        s!.Value = 0.5f;
        c.Visible = true;
    }

    private void ChaseAway()
    {
        monster.Set("isRun");
        s!.Object.Visible = false;
        s.Value = 0;
    }
}
