using Stage;

namespace Zuzu;

/// <summary>The answer to a little story is set on one rod; when it is right, a glass fills.</summary>
public sealed class Canvas_Part5_2 : AbacusExercise<Canvas_Part5_2>
{
    [Child("MoveNum_7/Image_Glass")] private Picture _Image_Glass = null!;
    [Child("MoveNum_7/Image_Light/Right")] private SceneObject _image_rightLight = null!;
    [Child("MoveNum_7/Image_Light/Wrong")] private SceneObject _image_wrongLight = null!;
    [Child("MoveNum_7/SuanPanManager")] private MathsBeadManager _mathsBeadManager = null!;
    [Child("GuideGroup")] private SceneObject _trans_GuideGroup = null!;

    protected override MathsBeadManager Rod => _mathsBeadManager;
    protected override SceneObject Guide => _trans_GuideGroup;

    protected override void OnSubmitClick()
    {
        if (Rod.IsComplete)
        {
            Finished(MoveRight());
            return;
        }
        Wrong($"拨动算盘{Rod.targetCalculateNumber}", $"{Rod.NowShowNumber}");
        Watch(MoveWrong());
    }

    private IEnumerator<Wait> MoveRight()
    {
        _image_rightLight.Visible = true;
        GameSounds.Right();
        yield return Wait.For(_Image_Glass.FillTo(1, 1.5).Ease(Easing.Linear));
    }

    private IEnumerator<Wait> MoveWrong()
    {
        GameSounds.Wrong();
        yield return Blink(_image_wrongLight);
        Hud.PlayWrongAudioTip();
    }
}
