using Stage;

namespace Zuzu;

/// <summary>The beam of a balance: it leans to the heavier side, and tells what hangs on its arms and whether they are level.</summary>
public sealed class BalanceManager : Component
{
    /// <summary>How the beam stands; with nothing to weigh it says nothing.</summary>
    public const int NoVerdict = AtWillDragManager.NoReading, LeftHeavier = -1, Level = 0, RightHeavier = 1;

    /// <summary>Changes are only reported; the beam judges when the child submits.</summary>
    public bool isNeedSubmit;

    /// <summary>It stands outside an exercise, and hears no submit button.</summary>
    public bool isVavarAvurBalance;
    public bool isPlayWrongAudio;
    public AtWillDragManager? atWillDragManager;
    public Picture? imageBalance;

    /// <summary>Degrees by which the beam turns when that side is heavier.</summary>
    public float v3Left = 6, veRight = -6;

    /// <summary>The beam has judged. The lists are filled anew each time: copy what you keep.</summary>
    public readonly Signal<(List<int> Left, List<int> Right)> CallBack_Complete = new(), CallBack_Wrong = new();

    /// <summary>A weight has landed on a peg, or (none) was taken off.</summary>
    public readonly Signal<(List<int> Left, List<int> Right, AtWillDragTemplate? Item)> CallBack_ChangeValue = new();

    /// <summary>The child has seen that it was wrong, and can act again.</summary>
    public readonly Signal CallBack_AfterWrong = new();

    private readonly List<int> leftValueList = [];
    private readonly List<int> rightValueList = [];
    private bool isSubmitBtnFun;
    private Motion? turning;

    /// <summary>Begins or ends hearing the exercise's submit button.</summary>
    public void SubmitBtnFun(bool isAdd)
    {
        if (!isNeedSubmit || isVavarAvurBalance || isAdd == isSubmitBtnFun)
            return;
        isSubmitBtnFun = isAdd;
        if (isAdd)
            UIMenuControl.Instance.CallBack_Submit.Add(OnSubmitClick);
        else
            UIMenuControl.Inst?.CallBack_Submit.Remove(OnSubmitClick);
    }

    /// <summary>A hidden beam does not judge.</summary>
    public void OnSubmitClick()
    {
        if (Active)
            CheckComplete();
    }

    /// <summary>Reports what hangs on the arms.</summary>
    public void GetListValue(AtWillDragTemplate? item)
    {
        if (atWillDragManager == null)
            return;
        atWillDragManager.GetListValue(leftValueList, rightValueList);
        CallBack_ChangeValue.Raise((leftValueList, rightValueList, item));
    }

    /// <summary>Judges, once every weight hangs.</summary>
    public void CheckComplete()
    {
        if (atWillDragManager == null)
            return;
        leftValueList.Clear();
        rightValueList.Clear();
        atWillDragManager.CheckBalance(out var direction, leftValueList, rightValueList);
        BalanceMove(direction);
    }

    /// <summary>Shows a verdict while the child looks on, and reports it.</summary>
    public void BalanceMove(int direction)
    {
        if (direction == NoVerdict)
            return;
        var lean = Lean(direction, 1);
        UIMenuControl.Inst?.Cover();
        if (direction != Level)
        {
            ReportWrong();
            return;
        }
        GameSounds.Right();
        lean.Then(() =>
        {
            UIMenuControl.Inst?.Uncover();
            CallBack_Complete.Raise((leftValueList, rightValueList));
        });
    }

    /// <summary>Leans to what hangs there now, without judging; how it will stand.</summary>
    public int RestBalanceImage()
    {
        var state = atWillDragManager?.GetBalanceLeftOrRight() ?? NoVerdict;
        if (state != NoVerdict)
            Lean(state, 0.7);
        return state;
    }

    /// <summary>Turns the beam, whatever hangs on it. A turn that is under way ends first.</summary>
    public Motion Lean(int state, double seconds)
    {
        turning?.Complete();
        return turning = imageBalance!.Object.TurnTo(state switch { LeftHeavier => v3Left, RightHeavier => veRight, _ => 0 }, seconds);
    }

    protected override void OnCreated() => atWillDragManager?.BalanceChanged.Add(Weigh);

    protected override void OnFirstFrame() => SubmitBtnFun(true);

    protected override void OnRemoved() => SubmitBtnFun(false);

    private void Weigh(AtWillDragTemplate? landed)
    {
        if (isNeedSubmit)
            GetListValue(landed);
        else
            CheckComplete();
    }

    private void ReportWrong()
    {
        if (isPlayWrongAudio)
            GameSounds.Wrong();
        Engine.Motions.Call(0.15, () => CallBack_Wrong.Raise((leftValueList, rightValueList)));
        Engine.Motions.Call(1.15, () =>
        {
            UIMenuControl.Inst?.Uncover();
            CallBack_AfterWrong.Raise();
        });
    }
}
