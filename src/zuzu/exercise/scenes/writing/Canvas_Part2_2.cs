using Stage;

namespace Zuzu;

/// <summary>Digits are written in one place, one after another, beside a plate with so many apples. The last stands for none.</summary>
public sealed class Canvas_Part2_2 : WritingExercise<Canvas_Part2_2>
{
    private const string Nothing = "0";

    [Child("DrawLineGroup/WriteArea/ParentObj")] private WriteNumberCtrl _writeNumberCtrl = null!;
    [Child("Plate")] private SceneObject plate = null!;

    protected override WriteNumberCtrl Writing => _writeNumberCtrl;

    protected override void CompleteOneNumber(SceneObject digit, SceneObject? next) => Fade(digit, 0).Then(() =>
    {
        digit.Visible = false;
        if (next == null)
            return;
        plate.Find(digit.Name)!.Visible = false;
        next.Visible = plate.Find(next.Name)!.Visible = true;
        Fade(next, 1);
        if (next.Name == Nothing)
            Watch(SayNothing());
    });

    protected override void CompleteAllNumbers() => Finished();

    private IEnumerator<Wait> SayNothing()
    {
        yield return Say(0);
    }
}
