using Stage;

namespace Zuzu;

/// <summary>A row of digits is written five times; in between a panel with the digits slides across.</summary>
public sealed class Canvas_Part5_3_old : WritingExercise<Canvas_Part5_3_old>
{
    private const int Passes = 5;
    private const double SlideSeconds = 0.75;

    [Child("DrawLineGroup/Number/ParentObj")] private WriteNumberCtrl _writeNumberCtrl = null!;
    [Child("UIpanel/NumberPanel")] private SceneObject _Trans_NumberPanel = null!;

    private int _timesOfRepetition;

    protected override WriteNumberCtrl Writing => _writeNumberCtrl;

    protected override void CompleteOneNumber(SceneObject digit, SceneObject? next)
    {
        CatchTouches(digit, false);
        Fade(digit, Dim).Then(() =>
        {
            if (next != null)
                next.Get<Group>()!.Opacity = 1;
            else
                Fade(Digits[0], 1);
        });
    }

    protected override void CompleteAllNumbers()
    {
        if (++_timesOfRepetition >= Passes)
        {
            Ending.Won();
            return;
        }
        var edge = Engine.Screen.Size.X / 2;
        Writing.RestListNumber(0);
        ShowPanel(true);
        _Trans_NumberPanel.MoveXTo(-edge, SlideSeconds).Ease(Easing.Linear).Then(() =>
        {
            ShowPanel(false);
            _Trans_NumberPanel.At = _Trans_NumberPanel.At with { X = edge };
        });
    }

    private void ShowPanel(bool shown)
    {
        Writing.Object.Visible = !shown;
        _Trans_NumberPanel.Visible = shown;
    }
}
