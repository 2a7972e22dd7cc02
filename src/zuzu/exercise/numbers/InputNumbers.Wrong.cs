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
    private Motion? rimBlink;

    /// <summary>Lets a slot blink and clears it, without writing anything down.</summary>
    public void InputWrong(Field slot) => onWrong(slot, isPlayWrongAudio: false, isGetWrong: false);

    public void onWrong(Field slot, bool isPlayWrongAudio, bool isGetWrong)
    {
        if (isGetWrong)
        {
            U.Log("错误...并记录");
            GetInputWrongInfo();
        }
        if (wrong != null)
            Engine.Start(WrongSpriteChange(slot.Get<Picture>()!, selected), this);
        else
            ColorChangeByTween(slot);
        if (isPlayWrongAudio)
            UIMenuControl.Instance.PlayWrongAudioTip();
    }

    public static void GetInputWrongInfo()
    {
        var task = UIMenuControl.Instance.nowTaskIndex;
        U.Log($"第{task}题填写错误<<<<<<<<<_____>>>>>>>>>>");
        LevelManager.Instance?.GetWrong($"第{task}题填写式子错误", "");
    }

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

    /// <summary>A slot's picture changes twice between the wrong one and another; then the slot is cleared.</summary>
    public IEnumerator<Wait> WrongSpriteChange(Picture image, Art? endImage)
    {
        var slot = image.Get<Field>()!;
        ownPictures.TryAdd(slot, image.Art);
        DeleteWrongInput(slot, null, null);
        foreach (var look in new[] { wrong, endImage, wrong, endImage })
        {
            image.Art = look ?? ownPictures[slot];
            yield return Wait.Seconds(Blink);
        }
        LookAsUsual(slot);
    }

    /// <summary>A slot's rim changes twice between red and white; then the slot is cleared.</summary>
    public IEnumerator<Wait> ColorChange(Field slot)
    {
        DeleteWrongInput(slot, null, null);
        foreach (var rim in new[] { WrongRim, SKColors.White, WrongRim, SKColors.White })
        {
            slot.Get<Picture>()!.Rim = rim;
            yield return Wait.Seconds(Blink);
        }
        LookAsUsual(slot);
    }

    /// <summary>A slot's rim glows red twice; then the slot is cleared.</summary>
    public void ColorChangeByTween(Field slot)
    {
        rimBlink?.Complete();
        DeleteWrongInput(slot, null, null);
        rimBlink = slot.Get<Picture>()!.RimTo(WrongRim, Blink).Ease(Easing.Linear).Legs(4).Then(() => LookAsUsual(slot));
    }

    private void LookAsUsual(Field slot)
    {
        var picture = slot.Get<Picture>()!;
        picture.Art = ownPictures.GetValueOrDefault(slot, picture.Art);
        picture.Rim = SKColors.Transparent;
        if (slot == Selected)
            Look(slot, selected, SelectedRim);
        else
            Look(slot, isRecoverSprite ? null : normal, SKColors.Transparent);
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
