using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Asks for some numbers on a rod, one after another, in the gallery.</summary>
public sealed class BeadQuestions : Component
{
    public List<int> numbers = [];

    [Child("Rod")] private NimboMathsBead rod = null!;
    [Child("Sign/Number")] private Label sign = null!;
    [Child("Done")] private SceneObject done = null!;

    protected override void OnFirstFrame() => Engine.Start(Ask(), this);

    private IEnumerator<Wait> Ask()
    {
        foreach (var number in numbers)
        {
            var solved = false;
            rod.GetQuestion(number);
            sign.Text = number.ToString(CultureInfo.InvariantCulture);
            yield return Wait.For(sign.Object.ScaleTo(1.3f, 0.25).Legs(2));
            rod.BeginMove(() => solved = true);
            yield return Wait.Until(() => solved);
            GameSounds.Right();
            yield return Wait.Seconds(1);
        }
        done.Visible = true;
    }
}
