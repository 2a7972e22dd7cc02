using Stage;

namespace Zuzu;

/// <summary>Numbers are read off a ruler, step by step. Nothing is written down: a wrong field flashes, and the mascot helps.</summary>
public abstract class RulerTask : Component
{
    public Button bok = null!, bback = null!, bhint = null!;

    public Picture ruler = null!;

    /// <summary>The pictures of the steps.</summary>
    public List<Art> img = [];

    /// <summary>The hand that shows where to look.</summary>
    public Animator point = null!;

    public Field if1 = null!, if2 = null!;

    /// <summary>For a length that is worked out: <see cref="t1"/> less <see cref="t2"/>.</summary>
    public Field? if3;
    public Label? t1, t2;

    /// <summary>The monster's health.</summary>
    public Slider? s;

    /// <summary>Seen while it helps.</summary>
    public SceneObject zuzu = null!;

    public SoundSource audio = null!;

    /// <summary>The step, from 0.</summary>
    public int state { get; protected set; }

    protected abstract SoundSource MascotVoice { get; }

    /// <summary>The scene that the back button leads to.</summary>
    protected abstract string Home { get; }

    /// <summary>The hand shows the one place to read, or both; a first length that is right already makes way for the second.</summary>
    public void onHintClick()
    {
        if (if2.Object.Visible)
            point.Play("point2");
        else if (if1.Object.Visible)
            point.Play("point");
        else if (t1?.Text == "13" && if3?.Text == "10")
            ShowLastLength();
    }

    /// <summary>A field flashes, and the mascot says how to check.</summary>
    public void onWrong(Field field)
    {
        Engine.Start(ToolKit.ColorChange(field), this);
        zuzu.Visible = true;
        if (!MascotVoice.IsPlaying)
            MascotVoice.Play();
    }

    protected abstract void Check();

    /// <summary>Whether each field holds its answer; every other one flashes.</summary>
    protected bool Hold(params (Field Field, string Answer)[] expected)
    {
        var wrong = Array.FindAll(expected, static each => each.Field.Text != each.Answer);
        Array.ForEach(wrong, each => onWrong(each.Field));
        if (wrong.Length == 0)
            GameSounds.Right();
        return wrong.Length == 0;
    }

    protected void ShowLastLength()
    {
        (t1!.Text, t2!.Text, if3!.Text) = ("18", "6", "");
        ruler.Art = img[2];
        s!.Value = 0.25f;
    }

    protected override void OnFirstFrame()
    {
        bok.Clicked.Add(Check);
        bback.Clicked.Add(() => Scenes.Load(Home));
    }

    protected override void OnFrame() => zuzu.Visible &= MascotVoice.IsPlaying;
}
