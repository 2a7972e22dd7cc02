using Stage;

namespace Zuzu;

/// <summary>Where do two things from the school bag begin and end on the ruler?</summary>
public sealed class BagOk : RulerTask
{
    protected override SoundSource MascotVoice => audio;

    protected override string Home => "MainPage";

    protected override void Check()
    {
        if (state == 0 && Hold((if1, "5"), (if2, "15")))
        {
            state = 1;
            ruler.Art = img[1];
            ruler.Object.Size = img[1].Size;
            if1.Text = if2.Text = "";
        }
        else if (state == 1 && Hold((if1, "6"), (if2, "16")))
            Scenes.Load("Thx");
    }
}
