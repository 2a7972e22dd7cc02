using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Lifts a panel so that the field of this object stays above a keyboard on the screen.</summary>
public sealed class InputManger : Component
{
    private const float TabletExtra = 180, Highest = 900, Low = 700, LowCounts = 1.2f;
    private const double Beat = 0.5, Quiet = 1.5;

    /// <summary>The panel; without one nothing is lifted.</summary>
    public SceneObject? Tran_P;

    /// <summary>How high a keyboard may be before the panel moves.</summary>
    public float inuputHight;

    /// <summary>The page speaks; with a clip here, a tap on the field ends that.</summary>
    public Clip? audioClip;

    /// <summary>Says how much of the screen a keyboard covers.</summary>
    public Func<float> KeyboardHeight = ToolKit.GetKeyboardHight;

    private Vector2? StartPos;
    private float lasthight;
    private Motion? checks;
    private Motion? lift;

    /// <summary>Whether the page may speak again: not right after a tap, and not after the writing.</summary>
    public bool canPlay { get; private set; }

    public Label? Placeholder => Get<Field>()?.Hint?.Get<Label>();

    /// <summary>Begins to watch the keyboard.</summary>
    public void OnPointerClick()
    {
        checks?.Kill();
        (lasthight, canPlay) = (0, false);
        checks = Engine.Motions.Repeat(Beat, Beat, CheckKeyboard).OwnedBy(this);
        if (audioClip != null)
            AudioManager.Instance.StopUIAudio();
        this.Later(Quiet, () => canPlay = true);
    }

    /// <summary>The panel rises with the keyboard, and does not sink while people write.</summary>
    public void CheckKeyboard()
    {
        var height = Math.Min(KeyboardHeight(), Highest);
        if (height < Low)
            height *= LowCounts;
        if (height <= lasthight)
            return;
        lasthight = height;
        if (height > inuputHight)
            LiftBy(height - inuputHight);
    }

    public void OnEndEidt()
    {
        checks?.Kill();
        canPlay = false;
        LiftBy(0);
    }

    public void OnPrepareKeyboard() => U.Log("OnPrepareKeyboard");

    public void OnShowKeyboard(bool isShow, int height) => U.Log($"OnShowKeyboard {isShow} {height}");

    protected override void OnCreated() => Get<Field>()?.Ended.Add(_ => OnEndEidt());

    protected override void OnFirstFrame()
    {
        (StartPos, Enabled) = (Tran_P?.At, Tran_P != null);
        if (Global.isPad)
            inuputHight += TabletExtra;
    }

    protected override void OnPointerClick(Pointer pointer) => OnPointerClick();

    protected override void OnHidden()
    {
        checks?.Kill();
        lift?.Kill();
        if (StartPos is { } start)
            Tran_P!.At = start;
    }

    private void LiftBy(float height)
    {
        lift?.Kill();
        if (Active && StartPos is { } start)
            lift = Tran_P!.MoveYTo(start.Y + height, Beat).OwnedBy(this);
    }
}
