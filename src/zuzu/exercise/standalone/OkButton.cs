using Stage;

namespace Zuzu;

/// <summary>Two sums at a time are checked with one button; after three pairs the mascot says thanks.</summary>
public sealed class OkButton : Component
{
    /// <summary>The numbers of the next pair, by the second number of the one that is solved.</summary>
    private static readonly Dictionary<string, string[]> next = new() { ["3"] = ["2", "7", "12", "7"], ["7"] = ["4", "4", "14", "4"] };

    public Button bok = null!;

    public Field i1 = null!, i2 = null!;

    /// <summary>The numbers of the first sum, then those of the second.</summary>
    public Label n1 = null!, n2 = null!, n3 = null!, n4 = null!;

    public CalculateItemScript g1 = null!, g2 = null!;

    /// <summary>Seen while the reminder is spoken.</summary>
    public SceneObject g3 = null!;

    public SoundSource audio = null!;

    protected override void OnFirstFrame() => bok.Clicked.Add(Check);

    protected override void OnFrame() => g3.Visible &= audio.IsPlaying;

    private void Check()
    {
        if (!g1.isCorrect)
            Remind(i1);
        if (!g2.isCorrect)
            Remind(i2);
        if (g1.isCorrect && g2.isCorrect)
            GoOn();
    }

    private void Remind(Field wrong)
    {
        Engine.Start(ToolKit.ColorChange(wrong), this);
        g3.Visible = true;
        if (!audio.IsPlaying)
            audio.Play();
    }

    private void GoOn()
    {
        GameSounds.Right();
        g1.isCorrect = g2.isCorrect = false;
        if (!next.TryGetValue(n2.Text, out var numbers))
        {
            ToolKit.nextSceneName("PlayVideo");
            return;
        }
        (n1.Text, n2.Text, n3.Text, n4.Text) = (numbers[0], numbers[1], numbers[2], numbers[3]);
        i1.Text = i2.Text = "";
    }
}
