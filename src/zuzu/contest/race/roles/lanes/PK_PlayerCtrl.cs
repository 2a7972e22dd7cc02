/*
 * Turns keys into digits on the blanks of the child's lane, judges them and shows the outcome. A
 * key goes to the sky path while that has blanks, otherwise into the first open blank or into all
 * of them. Fill notes mistakes in listWrongIndexs, from which GetIsRightWithAns chooses
 * RoleAnsRight, RoleAnsWrong or waiting for more digits. The other overrides keep clock, controls
 * and scene in step with the question and the level. InitInfo has to run first, as it creates Play
 * and playerFSM.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The child's racer on its lane: writes each digit onto the next blank cube and judges it.</summary>
public sealed class PK_PlayerCtrl : PK_Role, IPKPlayer
{
    private const float CellScale = 0.1f, ColumnCellScale = 0.065f, CrossFadeSeconds = 3;
    private const double GrowSeconds = 0.65, WrongSeconds = 1;

    /// <summary>The blanks that the last key has filled wrongly.</summary>
    private readonly List<int> listWrongIndexs = [];

    public PKA_Player Play { get; private set; } = null!;

    public PK_PlayerFSM playerFSM { get; private set; } = null!;

    public bool isGoSky => Play.isGoSky;

    protected override IRoleMachine Machine => playerFSM;

    private static PKA_UIMgr Hud => PKA_Race.Hud;

    private QuestionInfo Question => NowOnePkQuestionInfo.qinfo;

    public override void InitInfo(int num, PK_ModelHero hero)
    {
        base.InitInfo(num, hero);
        playerFSM = Object.Add<PK_PlayerFSM>(machine => machine.Owner = this);
        Play = new(this);
    }

    public override void ChangeState(PK_RoleStateType state)
    {
        if (state == PK_RoleStateType.jump)
            PKA_AudioClipsPool.Instance.PlayEffectClip(RunnerSound.Jump);
        base.ChangeState(state);
    }

    public void PlayerOnClickKeyBoard(string _str)
    {
        // Mistakes count for one key only; an old entry would make the next right digit be judged
        // wrong.
        listWrongIndexs.Clear();
        if (Play.HasSkyBlanks)
            Play.PlayerSkyCubeInput(_str);
        else if (Question.isTogetherInput == "1")
            CheckAnsSpecial(_str);
        else
            CheckAnsNormal(_str);
    }

    /// <summary>Writes a digit into the first open blank.</summary>
    public void CheckAnsNormal(string _str)
    {
        // FindIndex gives -1 when no blank is open, and the key is then ignored.
        if (List_AnsText.FindIndex(static cell => cell.Text == CubeItem_shuInfo.Blank) is not (>= 0 and var blank))
            return;
        Fill(blank, _str);
        GetIsRightWithAns();
    }

    /// <summary>Writes a digit into all blanks.</summary>
    public void CheckAnsSpecial(string _str)
    {
        for (var blank = 0; blank < List_AnsText.Count; blank++)
            Fill(blank, _str);
        GetIsRightWithAns();
    }

    /// <summary>Judges after a key; true when that has completed the answer.</summary>
    public bool GetIsRightWithAns()
    {
        // With answers 1 and 2, key 1 leaves the last cell blank: neither right nor wrong, so
        // false is returned and nothing is called. Key 2 then completes the answer.
        var isRight = listWrongIndexs is [] && List_AnsText[^1].Text == Question.list_strAns[^1];
        if (isRight)
            RoleAnsRight();
        else if (listWrongIndexs.Count > 0)
            RoleAnsWrong(listWrongIndexs);
        return isRight;
    }

    public override void RoleAnsRight()
    {
        foreach (var (cell, digit) in List_AnsText.Zip(Question.list_strAns))
            Reveal(cell, digit);
        // The base step is handed over instead of called, so Play decides when it runs.
        Play.AnswerRight(base.RoleAnsRight);
    }

    public override void RoleAnsWrong(List<int>? listWrongIndexs = null)
    {
        base.RoleAnsWrong(listWrongIndexs);
        Play.AnswerWrong();
        // Each cell turns blank only after its shake, which opens it for CheckAnsNormal again. The
        // callback holds the cell itself, because the next key clears the list.
        foreach (var cell in (listWrongIndexs ?? []).Select(blank => List_AnsText[blank]))
            cell.Object.Shake(PKA_Player.shakeV3, PKA_Player.shakeTime).Then(() => cell.Text = CubeItem_shuInfo.Blank);
        this.Later(WrongSeconds, Play.TryAgain);
    }

    public override void TimeFinish_Fun()
    {
        base.TimeFinish_Fun();
        Play.AnswerLate();
    }

    public override void BeginTimeDown()
    {
        GetNowQuestionBeginIndex(out _, out var last);
        // The clock goes to the cube behind the text: 5 characters from cube 10 end at 14, so it
        // stands at 15. Min keeps the index on the lane when a sum in columns has more characters
        // than cubes.
        PK_SceneMgr.Instance.SetTimeObjPos(List_cubeItem[Math.Min(last + 1, PathIndex - 1)]);
        base.BeginTimeDown();
    }

    public override void TimeKill_Fun()
    {
        base.TimeKill_Fun();
        PK_SceneMgr.Instance.HideTimeObj();
    }

    public override void QuestionLevelUP()
    {
        base.QuestionLevelUP();
        Hud.SetMaskImageState(true);
        // Controls stay hidden during the change of scene, until BeginLevel gives them back.
        Hud.ShowControls(false);
        PK_LoadSceneData.Instance.HideNowScene(CrossFadeSeconds, PK_LoadSceneData.Instance.SetSceneInfo);
    }

    public override void Jump2Ground(int jumpEndIndex)
    {
        base.Jump2Ground(jumpEndIndex);
        if (!Play.IsSkyOpen)
            return;
        U.Log("开启异度空间————————333");
        ChangeState(PK_RoleStateType.goSky);
    }

    public void DownForSky() => Play.DownForSky(() =>
    {
        PK_GlobalData.list_parkourRole.ForEach(static racer => racer.ContinueAnsQuestion());
        // Before a rise in level the controls stay away, since BeginLevel will give them.
        if (!IsWillRise)
            GiveControls();
        // Has to follow GiveControls: CompleteQuestions hides the controls, and the other order
        // would show them again after the last question.
        if (IsLastQuestionComplete)
            CompleteQuestions();
        ChangeState(PK_RoleStateType.run);
    });

    protected override void BeginLevel()
    {
        base.BeginLevel();
        GiveControls();
    }

    protected override void CompleteQuestions()
    {
        base.CompleteQuestions();
        U.Log("停止输入！。。");
        Hud.ShowControls(false);
    }

    protected override void ShowSeconds(int seconds) => PK_SceneMgr.Instance.SetTimeCountText(seconds);

    private static void GiveControls()
    {
        Hud.ShowControls(true);
        Hud.SetMaskImageState(false);
    }

    private void Fill(int blank, string digit)
    {
        List_AnsText[blank].Text = digit;
        if (digit != Question.list_strAns[blank])
            listWrongIndexs.Add(blank);
    }

    private void Reveal(Label cell, string digit)
    {
        // A cell in a column holds its own sparks and grows to 0.065; on a plain cube the sparks
        // hang on the cell's parent and the digit grows to 0.1.
        var isColumn = Question.isShuShi == "1";
        (cell.Text, cell.Object.Scale) = (digit, Vector2.Zero);
        if ((isColumn ? cell.Object : cell.Object.Parent!).Find("RightFx") is { } sparks)
            this.ShowFor(sparks, PKA_Player.SparksSeconds);
        cell.Object.ScaleTo(isColumn ? ColumnCellScale : CellScale, GrowSeconds).Ease(Easing.OutBack);
    }
}
