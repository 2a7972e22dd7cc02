using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>What happens to a wrong number: it blinks, is written down, and goes.</content>
public sealed partial class InputNumbers
{
    private const double Blink = 0.15;

    private static readonly SKColor SelectedRim = new(0, 65, 255);
    private static readonly SKColor WrongRim = SKColors.Red;

    private readonly Dictionary<Field, Art?> ownPictures = [];

    /// <summary>Lets a slot blink and clears it, without writing anything down.</summary>
    public void InputWrong(Field slot) => onWrong(slot, isPlayWrongAudio: false, isGetWrong: false);

    public void onWrong(Field slot, bool isPlayWrongAudio, bool isGetWrong)
    {
        if (isGetWrong)
            GetInputWrongInfo();
        DeleteWrongInput(slot, null, null);
        Engine.Start(BlinkWrong(slot), this);
        if (isPlayWrongAudio)
            UIMenuControl.Instance.PlayWrongAudioTip();
    }

    public static void GetInputWrongInfo() =>
        LevelManager.Instance?.GetWrong($"第{UIMenuControl.Instance.nowTaskIndex}题填写式子错误", "");

    /// <summary>Clears a slot after a moment, or after a spoken line; the child waits for it.</summary>
    public void DeleteWrongInput(Field slot, Clip? wrongClip, Action? action)
    {
        if (slot.Text == "" || isHaveWrongClipTip && wrongClip == null)
        {
            AutoSelectFirstInput();
            return;
        }
        var delay = 1.0;
        if (isHaveWrongClipTip)
        {
            AudioManager.Instance.PlayAudio(wrongClip!, AudioUIType.basics, 1);
            delay = Math.Max(wrongClip!.Length, 0.8) + 0.2;
        }
        isDeleteText_ing = true;
        UIMenuControl.Instance.UiMaskImageState(true, false, true);
        Engine.Motions.Call(delay, () =>
        {
            isDeleteText_ing = false;
            slot.Text = "";
            AutoSelectFirstInput();
            if (action != null)
                action();
            else
                UIMenuControl.Instance.UiMaskImageState(false, false, true);
        });
    }

    private IEnumerator<Wait> BlinkWrong(Field slot)
    {
        for (var i = 0; i < 2; i++)
        {
            Look(slot, wrong, WrongRim);
            yield return Wait.Seconds(Blink);
            Look(slot, selected, SelectedRim);
            yield return Wait.Seconds(Blink);
        }
        if (slot != Selected)
            Look(slot, normal, SKColors.Transparent);
    }

    /// <summary>Shows a state of a slot by its picture, or by a rim; no picture stands for its own.</summary>
    private void Look(Field slot, Art? look, SKColor rim)
    {
        var picture = slot.Get<Picture>()!;
        ownPictures.TryAdd(slot, picture.Art);
        if (selected != normal)
            picture.Art = look ?? ownPictures[slot];
        else
            picture.Rim = rim;
    }
}
