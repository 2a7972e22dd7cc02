using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A number is set on one rod; then lights go on one after another and a door slides in front of the window. Older lessons show it.</summary>
public sealed class Canvas_Part5_2_old : Exercise<Canvas_Part5_2_old>
{
    private static readonly SKColor green = new(0, 255, 0);
    private static readonly SKColor red = new(255, 0, 0);
    private static readonly SKColor calm = new(255, 255, 255, 128);

    [Child("UI_ThisScene/LightTips")] private Picture[] _Trans_ImageTips = null!;
    [Child("UI_ThisScene/ImageDoor")] private SceneObject _RectTrans_ImageDoor = null!;
    [Child("UI_ThisScene/ImageWindow")] private Picture _Trans_ImageWindow = null!;
    [Child("SuanPanGroup/SuanPanManager")] private MathsBeadManager _mathsBeadManager = null!;

    private bool _isComplete;

    protected override void OnFirstFrame() => Listen(Hud.CallBack_Submit, CheckIsComplete);

    public void CheckIsComplete()
    {
        if (_isComplete)
            return;
        if (_mathsBeadManager.IsComplete)
            SuccessOneTask(0);
        else
            FailOnTask();
    }

    /// <summary>The lights go on from one of them onwards, and the door slides.</summary>
    public void SuccessOneTask(int index) => Watch(CloseWindow(index));

    private IEnumerator<Wait> CloseWindow(int firstLight)
    {
        GameSounds.Right();
        foreach (var light in _Trans_ImageTips.Skip(firstLight))
            yield return Wait.For(light.InkTo(green, 0.35));
        yield return Wait.For(_RectTrans_ImageDoor.MoveLocalTo(_Trans_ImageWindow.Object.LocalAt, 0.5));
        GameSounds.Land();
        _isComplete = true;
        Ending.Won();
    }

    public void FailOnTask()
    {
        GameSounds.Wrong();
        _Trans_ImageWindow.RimTo(red, 0.25).Then(() => _Trans_ImageWindow.Rim = calm);
        Hud.PlayWrongAudioTip();
    }
}
