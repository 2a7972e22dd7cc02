using Stage;

namespace Zuzu;

/// <summary>A row of digits is written twice: the first time each grows pale, the second time it goes.</summary>
public sealed class Canvas_Part4_1_old : WritingExercise<Canvas_Part4_1_old>
{
    private const int Passes = 2;

    [Child("DrawLineGroup/Zero/ParentObj")] private WriteNumberCtrl _writeNumberCtrl = null!;

    private int _timesOfRepetition;

    protected override WriteNumberCtrl Writing => _writeNumberCtrl;

    protected override void CompleteOneNumber(SceneObject digit, SceneObject? next)
    {
        CatchTouches(digit, true);
        if (_timesOfRepetition > 0)
            Fade(digit, 0).Then(() => Replace(digit, next));
        else if (next != null)
            Fade(digit, Dim).Then(() => CatchTouches(next, false));
        else
            Fade(digit, Dim).Then(() => Offer(Digits[0]));
    }

    protected override void CompleteAllNumbers()
    {
        if (++_timesOfRepetition >= Passes)
        {
            Ending.Won();
            return;
        }
        Writing.RestListNumber(0);
        Digits[0].Visible = true;
        Digits[0].Get<Group>()!.Opacity = 1;
        CatchTouches(Digits[0], false);
    }

    private static void Replace(SceneObject digit, SceneObject? next)
    {
        digit.Visible = false;
        if (next != null)
            Offer(next);
    }

    private static void Offer(SceneObject digit)
    {
        CatchTouches(digit, false);
        Fade(digit, 1);
    }
}
