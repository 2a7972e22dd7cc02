using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>A rod of an abacus: a bead that lies at the beam counts five if it comes from above, and one if it comes from below.</summary>
public sealed class MathsBeadManager : Component
{
    private const int Five = 5;
    private const int MostUnits = 9;

    /// <summary>A push must go this share of the screen's height.</summary>
    private const float PushShare = 0.05f;

    public CountingUnit countingUnit;
    public bool isUseUpBead = true;

    /// <summary>Beads that count shine.</summary>
    public bool isChangeColor = true;

    /// <summary>The number that the child is to set.</summary>
    public int targetCalculateNumber;

    [Child("UpBead")] private SceneObject _Transform_upBead = null!;
    [Child("UpBead/MoveGroup")] private MoveMathsBead[] upBeads = null!;
    [Child("UpBead/OldPosGroup")] private SceneObject[] upRests = null!;
    [Child("UpBead/TargetGroup")] private SceneObject[] upCounts = null!;
    [Child("DownBead/MoveGroup")] private MoveMathsBead[] downBeads = null!;
    [Child("DownBead/OldPosGroup")] private SceneObject[] downRests = null!;
    [Child("DownBead/TargetGroup")] private SceneObject[] downCounts = null!;
    [Child("ShowNumber/Text_Num", Optional = true)] private Label? _text_nowNumber = null;
    [Child("ShowNumber/Text_Num_2", Optional = true)] private Label? _text_Number_2 = null;

    /// <summary>Beads have arrived, and the number is right or wrong.</summary>
    public Action? CallBack_SuccessOfTask { get; set; }
    public Action? CallBack_FailOfTask { get; set; }

    /// <summary>More than nine units were set, and the rod is empty again.</summary>
    public readonly Signal CallBack_NumIsMax = new();

    private BeadSide up = null!;
    private BeadSide down = null!;

    /// <summary>The number that the beads show.</summary>
    public int NowShowNumber => Unit * (down.Counted + Five * up.Counted);

    /// <summary>The number was the right one when beads were last pushed or judged; emptying the rod does not change that.</summary>
    public bool IsComplete { get; set; }

    /// <summary>What the number is like, for an exercise that has it submitted.</summary>
    public AnswerState Answer =>
        NowShowNumber == targetCalculateNumber ? AnswerState.Right
        : NowShowNumber == 0 ? AnswerState.Open
        : AnswerState.Wrong;

    /// <summary>Off: a pushed bead slides back.</summary>
    public bool IsUse { get; set; } = true;

    /// <summary>Off: beads do not even feel the finger.</summary>
    public bool IsCanMove { get; set; } = true;

    /// <summary>How far a finger must push a bead.</summary>
    public float MoveDistance { get; set; }

    private int Unit => countingUnit switch
    {
        CountingUnit.Digit_shi => 10,
        CountingUnit.Digit_bai => 100,
        CountingUnit.Digit_qian => 1000,
        _ => 1,
    };

    /// <summary>Pushes a bead, counted from the top of its side, and those in its way.</summary>
    public void OnMoveAbacus(int index, bool isMoveUp, bool isUpBead)
    {
        var (side, bead) = isUpBead ? (up, upBeads.Length - 1 - index) : (down, index);
        if (!IsUse)
            U.Log("禁用移动~");
        else if (side.IsCounted(bead) == (isMoveUp == isUpBead))
        {
            side.Push(bead, CheckSuccessOrFial);
            IsComplete = NowShowNumber == targetCalculateNumber;
        }
    }

    /// <summary>Shows the number and tells whether it is right.</summary>
    public void CheckSuccessOrFial()
    {
        CalculateNowNumbers();
        U.Log("当前算珠表示的数值:" + NowShowNumber);
        Write(NowShowNumber);
        IsComplete = NowShowNumber == targetCalculateNumber;
        U.Log(IsComplete ? "算珠移动正确~~~" : "算珠移动错误~~~");
        (IsComplete ? CallBack_SuccessOfTask : CallBack_FailOfTask)?.Invoke();
        GameSounds.Play(ListAudioControl.Instance.list_GameItemAudio[0]);
    }

    /// <summary>Makes sure that the beads show a number that one rod can stand for.</summary>
    public void CalculateNowNumbers() => CheckNumIsMax(Unit);

    /// <summary>Empties the rod if it shows more than nine of a unit.</summary>
    public void CheckNumIsMax(int digit)
    {
        if (NowShowNumber > MostUnits * digit)
            RefuseTooMany();
    }

    /// <summary>Lets a bead shine or not, counted from the top of its side.</summary>
    public void ChangeColorOnMove(bool isUP, bool isShow, int index)
    {
        if (isChangeColor)
            (isUP ? upBeads : downBeads)[index].Highlight?.Visible = isShow;
    }

    /// <summary>Empties the rod.</summary>
    public void RestMathsBead()
    {
        U.Log("算珠复位" + NowShowNumber);
        up.Reset();
        down.Reset();
        U.Log($"算珠复位完成：{up.Counted}   {down.Counted}");
        Write(0);
    }

    protected override void OnCreated()
    {
        up = new([.. upBeads.Reverse()], [.. upRests.Reverse()], [.. upCounts.Reverse()], 0.25);
        down = new(downBeads, downRests, downCounts, 0.5);
        MoveDistance = Engine.Screen.Size.Y * PushShare;
        _Transform_upBead.Visible = isUseUpBead;
        if (targetCalculateNumber < 0)
        {
            ShowTip.Instance.ShowPanelMessage("拨动的目标数字设置错误!", static () => U.Log("拨动的目标数字设置错误~"), "提示信息", "OK");
            return;
        }
        IsComplete = targetCalculateNumber == 0;
        foreach (var bead in upBeads.Concat(downBeads))
            bead.InitInfo(upBeads.Contains(bead), bead.Object.SiblingIndex, this);
    }

    internal void Land()
    {
        up.Land();
        down.Land();
    }

    /// <summary>The finger holds a bead at a height.</summary>
    internal void Hold(MoveMathsBead bead, float height)
    {
        if (IsUse && IsCanMove)
            SideOf(bead).Hold(SideOf(bead).IndexOf(bead), height);
    }

    /// <summary>The finger lets go of a bead after it has pushed it so far up.</summary>
    internal void Release(MoveMathsBead bead, float way)
    {
        if (!IsCanMove)
            return;
        SideOf(bead).LetGo(SideOf(bead).IndexOf(bead));
        if (Math.Abs(way) >= MoveDistance)
            OnMoveAbacus(bead.Object.SiblingIndex, way > 0, SideOf(bead) == up);
        U.Log("移动~算珠~");
    }

    private BeadSide SideOf(MoveMathsBead bead) => up.IndexOf(bead) >= 0 ? up : down;

    private void RefuseTooMany()
    {
        UIMenuControl.Inst?.Cover();
        RestMathsBead();
        GameSounds.Wrong();
        Engine.Motions.Call(0.4, () =>
        {
            UIMenuControl.Inst?.Uncover();
            CallBack_NumIsMax.Raise();
        });
    }

    /// <summary>Writes up to two digits; a longer number leaves them as they are.</summary>
    private void Write(int number)
    {
        var digits = number.ToString("00", CultureInfo.InvariantCulture);
        if (digits.Length > 2)
            return;
        _text_nowNumber?.Text = digits[1..];
        _text_Number_2?.Text = digits[..1];
    }
}
