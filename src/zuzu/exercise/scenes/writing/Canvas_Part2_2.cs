using Stage;

namespace Zuzu;

/// <summary>Digits are written in one place, one after another: each fades out, and the next fades in.</summary>
public sealed class Canvas_Part2_2 : WritingExercise<Canvas_Part2_2>
{
    [Child("DrawLineGroup/WriteArea/ParentObj")] private WriteNumberCtrl _writeNumberCtrl = null!;

    protected override WriteNumberCtrl Writing => _writeNumberCtrl;

    protected override void CompleteOneNumber(SceneObject digit, SceneObject? next) => Fade(digit, 0).Then(() =>
    {
        digit.Visible = false;
        if (next == null)
            return;
        next.Visible = true;
        Fade(next, 1);
    });

    protected override void CompleteAllNumbers() => Finished();
}
