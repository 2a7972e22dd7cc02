using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>An answer field below an <see cref="InputNumCtrl"/>: a tap selects it, and a wrong answer blinks and goes.</summary>
public sealed class InputFieldItem : Component
{
    private const double PictureBlink = 0.1;
    private const double RimBlink = 0.08;

    [Child("")] private Field answer = null!;
    [Child("")] private Picture picture = null!;

    private Art? ownPicture;
    private SKColor rim = SKColors.Transparent;
    private Motion? rimBlink;

    public Field inputField => answer;
    public Picture image => picture;

    private InputNumCtrl _inputNumCtrl => Object.Above<InputNumCtrl>()!;

    /// <summary>Blinks and is emptied, while the mascot says what to check.</summary>
    public void OnWrongClick()
    {
        if (_inputNumCtrl.wrong != null)
            Engine.Start(WrongSpriteChange(), this);
        else
            ColorChange();
        UIMenuControl.Instance.PlayWrongAudioTip();
    }

    /// <summary>No picture stands for its own.</summary>
    internal void Show(Art? look)
    {
        ownPicture ??= picture.Art;
        picture.Art = look ?? ownPicture;
    }

    internal void ShowRim(SKColor ink) => picture.Rim = rim = ink;

    protected override void OnFirstFrame() => EventTriggerListener.Get(Object).onClick = _inputNumCtrl.OnInputClick;

    private IEnumerator<Wait> WrongSpriteChange()
    {
        var looks = _inputNumCtrl;
        Show(looks.wrong); yield return Wait.Seconds(PictureBlink);
        Show(looks.selected); yield return Wait.Seconds(PictureBlink);
        Show(looks.wrong); yield return Wait.Seconds(PictureBlink);
        Show(looks.selected);
        answer.Text = "";
    }

    private void ColorChange()
    {
        rimBlink?.Complete();
        rimBlink = picture.RimTo(SKColors.Red, RimBlink).Ease(Easing.Linear).Legs(4).Then(() =>
        {
            picture.Rim = rim;
            answer.Text = "";
        });
    }
}
