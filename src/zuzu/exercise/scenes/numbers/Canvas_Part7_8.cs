using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A pattern is continued. The answer is judged as soon as it is written, and a right one gets a tick.</summary>
public sealed class Canvas_Part7_8 : Exercise<Canvas_Part7_8>
{
    /// <summary>The part ends with it; else the scene's timeline goes on after the praise.</summary>
    public bool isGameOver;

    [Child("NumPanel")] private InputNumbers _inputNumber = null!;
    [Child("SelectGroup/SelectManager/OutLineTips/Image")] private Picture _outLine = null!;
    [Child("SelectGroup/SelectManager/OutLineTips/Image/RightObj")] private SceneObject _rightTip = null!;
    [Child("SelectGroup/SelectManager/FrameBg")] private Picture[] list_imageTips = null!;

    protected override void OnFirstFrame()
    {
        Listen(_inputNumber.CallBack_CompleteAllInput, CompleteAll);
        Listen(_inputNumber.CallBack_OnWrongInput, static _ => GameSounds.Wrong());
        Listen(Hud.CallBack_Help, GuideHelp);
        Listen(Hud.CallBack_InputNumber, CheckAns);
    }

    private void CheckAns()
    {
        if (_inputNumber.IsSubmitHint())
            _inputNumber.OnSubmitClick();
    }

    private void CompleteAll()
    {
        GameSounds.Right();
        _rightTip.Scale = new(0.25f);
        _rightTip.Visible = true;
        _outLine.RimTo(SKColors.Lime, 0.8).Ease(Easing.Linear);
        var tick = new Sequence(_rightTip).Append(_rightTip.ScaleTo(1.2f, 0.5)).Append(_rightTip.ScaleTo(1, 0.4).Ease(Easing.OutBack));
        Cover(tick).Then(CloseTheScene);
    }

    private void CloseTheScene()
    {
        if (isGameOver)
        {
            Finished();
            return;
        }
        Solved();
        Hud.GameOver(_inputNumber.Object.Remove, isContinueTimeLine: true);
    }

    /// <summary>The first help lights the steps of the pattern before it shows the empty slot.</summary>
    private void GuideHelp(bool isFirst)
    {
        if (!isFirst)
        {
            _inputNumber.OnHintClick(isFirstGuide: false);
            return;
        }
        var tour = new Sequence(this);
        foreach (var tip in list_imageTips)
            tour.Call(static () => GameSounds.Play(ListAudioControl.Instance.list_EffectsAudio[1]))
                .Append(tip.FadeTo(1, 0.5).Ease(Easing.Linear).Legs(2));
        Cover(tour, isFirstGuide: true).Then(() => _inputNumber.OnHintClick(isFirstGuide: true));
    }
}
