using Stage;

namespace Zuzu;

/// <content>A turn: the question stands until it is solved or its time is up. A wrong answer may be tried again.</content>
public sealed partial class OX_RedEnvelope
{
    private const float WarmUpSeconds = 2, shakeV3 = 0.15f;
    private const double shakeTime = 0.5;

    private float ansTime;
    private bool isSpecialQuestion, isHeldByShake, isHeldByPause;
    private SceneObject? specialQuestionObj;

    /// <summary>The sum that was dealt; null for a picture puzzle.</summary>
    public QuestionInfo? questionInfo { get; private set; }

    public OXAnsQuestionInfo? nowOXAnsQInfo { get; private set; }

    /// <summary>The seconds that are shown.</summary>
    public int nowTimer => Countdown.Value;

    private SecondsLeft Countdown => field ??= new(this, seconds => timeText.Text = $"{seconds}", EndTurn) { OnRealTime = true };

    private static SpecialQuestionBank Puzzles => SpecialQuestionBank.Instance;

    /// <summary>Shows the question and starts its time, which is longer at the start of the day's first run.</summary>
    public void SetQuestionInfo()
    {
        Hud.SetMaskImageState(false);
        if (questionInfo == null && !isSpecialQuestion)
            Deal();
        if (OX_SceneMgr.Instance.IsFirstPlayGame && OX_QuestionMgr.Instance.nowLevel == 1)
            ansTime += WarmUpSeconds;
        Countdown.Start((int)ansTime);
        HoldOrRun();
        questionText.Object.Visible = !isSpecialQuestion;
        if (isSpecialQuestion)
            ShowPuzzle();
        else
            ShowSum();
    }

    public void PlayerInputNum(string _str)
    {
        if (isSpecialQuestion)
            Puzzles.OnInputClick_OX(_str, Submit);
        else if (Write(sheet => sheet.Enter(_str)) is { IsFull: true })
            Submit();
    }

    public void DeleteNum()
    {
        if (isSpecialQuestion)
            Puzzles.OnInput_delete_Click();
        else
            Write(static sheet => sheet.Delete());
    }

    public bool CheckPlayerAns() => isSpecialQuestion ? Puzzles.Input_Submit_niuniu() : nowOXAnsQInfo is { IsRight: true };

    /// <summary>Holds the time while a wrong answer shakes.</summary>
    public void PauseTime(bool _isPause)
    {
        isHeldByShake = _isPause;
        HoldOrRun();
    }

    /// <summary>Holds the time while the pause panel is open; also that of a question which is posed meanwhile.</summary>
    public void PauseTimeDown(bool _isPause)
    {
        isHeldByPause = _isPause;
        HoldOrRun();
    }

    private void Deal()
    {
        nowOXAnsQInfo = null;
        questionInfo = OX_QuestionMgr.Instance.GetOneQuestion(out ansTime, out isSpecialQuestion);
    }

    private void ShowPuzzle()
    {
        specialQuestionObj = Puzzles.New_main_fun(panelAnchor, $"{OX_QuestionMgr.Instance.NowOXQInfo!.int_id}")!;
        (specialQuestionObj.Layer, specialQuestionObj.Order) = (Layers.FX, -1);
        // the card is wide enough for the panels that come smaller
        panelAnchor.Scale = new(SpecialQuestionBank.QuizScale / Puzzles.tempOXScale.X);
    }

    private void ShowSum()
    {
        if (questionInfo == null)
        {
            U.LogError("生成题目发生错误！！！");
            return;
        }
        nowOXAnsQInfo = new(QuestionBank.Instance.SetQuestionEmpty(questionInfo));
        questionText.Text = nowOXAnsQInfo.str_replace;
    }

    /// <summary>The sheet, if the change was made.</summary>
    private OXAnsQuestionInfo? Write(Func<OXAnsQuestionInfo, bool> change)
    {
        if (nowOXAnsQInfo == null)
            U.LogError("题目创建错误！！！");
        if (nowOXAnsQInfo == null || !change(nowOXAnsQInfo))
            return null;
        questionText.Text = nowOXAnsQInfo.str_replace;
        return nowOXAnsQInfo;
    }

    private void Submit()
    {
        if (CheckPlayerAns())
        {
            EndTurn();
            return;
        }
        Hud.SetMaskImageState(true);
        PauseTime(true);
        Hud.PlayEffectClip(RunnerSound.Wrong);
        questionText.Object.Shake(shakeV3, shakeTime).Then(TryAgain);
    }

    private void TryAgain()
    {
        if (isSpecialQuestion)
            Puzzles.OnInput_delete_All_Click();
        nowOXAnsQInfo?.Clear();
        questionText.Text = nowOXAnsQInfo?.str_replace ?? "";
        PauseTime(false);
        Hud.SetMaskImageState(false);
    }

    private void EndTurn()
    {
        Countdown.Stop();
        Hud.SetMaskImageState(true);
        Hud.SetNumKeyBoardState(false);
        OX_GlobalData.list_OXRoles.ForEach(static role => role.CheckAns());
    }

    private void HoldOrRun() => Countdown.Hold(isHeldByShake || isHeldByPause);
}
