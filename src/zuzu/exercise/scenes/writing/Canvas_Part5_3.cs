using Stage;

namespace Zuzu;

/// <summary>Two digits are traced several times. Each finished card slides away, and an empty one slides in.</summary>
public sealed class Canvas_Part5_3 : Exercise<Canvas_Part5_3>
{
    private const int BoxchildCount = 2;
    private const double SlideSeconds = 0.75;

    [Child("")] private SoundSource _audio = null!;
    [Child("BoxBG/Image_Box")] private SceneObject _trans_Box = null!;
    [Child("TracingPanel/TracingManager")] private TracingManager _tracingManager = null!;

    private int writeTimeNow;
    private int repetitionCountSun;

    private SceneObject Box => _trans_Box.Children[writeTimeNow];

    private int TracingsADigit => _tracingManager.RepetitionCount + 1;

    protected override void OnFirstFrame()
    {
        Listen(_tracingManager.CallBack_CompleteOneNum, CompleteOneNum);
        Listen(_tracingManager.CallBack_CompleteAllNum, CompleteAllNum);
        Listen(Hud.CallBack_Help, OnGuideClick);
    }

    private void OnGuideClick(bool isFirst) => _tracingManager.PlayerGuide();

    private void CompleteOneNum()
    {
        LevelManager.Instance?.IsPlaying = false;
        Solved();
        ShowBox(filled: true);
        if (++repetitionCountSun < BoxchildCount * TracingsADigit)
            Watch(ChangeBox());
        else
            _tracingManager.RepeatShape();
    }

    private void CompleteAllNum(int indexOfParent) => Finished();

    private IEnumerator<Wait> ChangeBox()
    {
        var width = Engine.Screen.Size.X;
        yield return Slide(_trans_Box.At.X - width);
        Box.Visible = false;
        writeTimeNow = repetitionCountSun < TracingsADigit ? 0 : 1;
        ShowBox(filled: false);
        _trans_Box.At = _trans_Box.At with { X = width };
        yield return Wait.Frame;
        yield return Slide(0);
        Box.Visible = false;
        _tracingManager.RepeatShape();
    }

    private Wait Slide(float x)
    {
        _audio.Play();
        return Wait.For(_trans_Box.MoveXTo(x, SlideSeconds).Ease(Easing.Linear));
    }

    private void ShowBox(bool filled)
    {
        Box.Visible = true;
        Box.Children[0].Visible = filled;
    }
}
