using Stage;

namespace Zuzu;

/// <summary>The child's racer: it takes the digits of the keypad and judges them.</summary>
public sealed class PlayerCtrl : Parkour_Role
{
    private const double shakeTime = 0.75;
    private const float ShakeStrength = 0.15f;
    private const double BlockedAfterWrong = 1;
    private const double BlockedAfterRight = 0.5;
    private const double SparkleSeconds = 0.72;
    private const double GrowSeconds = 0.65;
    private const float RowCellScale = 0.1f;
    private const float ColumnCellScale = 0.065f;
    private const float PanelOverCube = 0.38f;

    private readonly List<int> wrongPlaces = [];
    private readonly List<Motion> shakes = [];

    /// <summary>Who waits for each panel that a potion has asked for.</summary>
    private readonly List<Action> potionPanels = [];

    public PlayerFSM playerFSM { get; set; } = null!;

    private static Parkour_UIManager Hud => Parkour_UIManager.Instance;

    private StatisticalQuestionData? Counts =>
        ParkourGlobalData.dics_StatisticalQuestionData.GetValueOrDefault(NowQuestionInfo.questionBankID);

    public override void InitInfo(int num, Model_Hero hero)
    {
        base.InitInfo(num, hero);
        playerFSM = Object.Add<PlayerFSM>(machine => machine.Owner = this);
    }

    public override void ChangeState(RoleStateType state)
    {
        base.ChangeState(state);
        if (state == RoleStateType.jump)
            Hud.PlayEffectClip(RunnerSound.Jump);
        playerFSM.Enter(state);
    }

    /// <summary>Types a digit into the open panel, or else into the question.</summary>
    public void PlayerOnClickKeyBoard(string digit)
    {
        if (!ParkourGlobalData.IsPlaying)
            return;
        if (list_OtherTextMeshs != null || SpecialQuestionBank.Instance1?.main_Question_trans != null)
        {
            SpecialQuestionBank.Instance.OnInputClick(digit, false, null);
            return;
        }
        if (!CanAnswer)
            return;
        wrongPlaces.Clear();
        if (NowQuestionInfo.isTogetherInput == "1")
            CheckAnsSpecial(digit);
        else
            CheckAnsNormal(digit);
    }

    /// <summary>Writes a digit into the first cell that is still blank.</summary>
    public void CheckAnsNormal(string digit)
    {
        var place = list_AnsText.FindIndex(static cell => cell.Text == CubeItem_shuInfo.Blank);
        if (place < 0)
            return;
        Write(place, digit);
        GetIsRightWithAns();
    }

    /// <summary>Writes a digit into all cells at once.</summary>
    public void CheckAnsSpecial(string digit)
    {
        for (var place = 0; place < list_AnsText.Count; place++)
            Write(place, digit);
        GetIsRightWithAns();
    }

    /// <summary>Judges what was just typed; true when the answer is whole and right.</summary>
    public bool GetIsRightWithAns()
    {
        if (wrongPlaces.Count > 0)
        {
            InputWrongFun(wrongPlaces);
            return false;
        }
        if (list_AnsText.Count == 0 || list_AnsText[^1].Text != NowQuestionInfo.list_strAns[^1])
            return false;
        RoleAnsRight();
        return true;
    }

    /// <summary>Shakes the wrong digits off; that costs the child a second.</summary>
    public void InputWrongFun(List<int> listWrongIndexs)
    {
        Counts?.errorCount += 1;
        Hud.Keypad.MaskFor(BlockedAfterWrong);
        ChangeExpression(Racer.Startled, isBreak: true);
        Hud.PlayEffectClip(RunnerSound.Wrong);
        foreach (var cell in listWrongIndexs.Select(place => list_AnsText[place]))
            shakes.Add(cell.Object.Shake(ShakeStrength, shakeTime).OwnedBy(this).Then(() => cell.Text = CubeItem_shuInfo.Blank));
    }

    public override void RoleAnsRight()
    {
        if (!CanAnswer)
            return;
        Counts?.rightCount += 1;
        Hud.Keypad.MaskFor(BlockedAfterRight);
        U.Log($"是否在做难题111：{IsAnsProblem}");
        if (IsAnsProblem)
            specialAnsRight();
        else
            ShowAnswer();
        base.RoleAnsRight();
        U.Log($"是否在做难题222：{IsAnsProblem}");
        Hud.ShowCRightSkeleton(ContinuousRightCount);
    }

    /// <summary>The panel that stood in the place of the question has closed.</summary>
    public void specialAnsRight()
    {
        IsAnsProblem = false;
        list_OtherTextMeshs?.Clear();
        list_OtherTextMeshs = null;
        CompleteSpecialQuestion();
    }

    public override void CheckSpecialReplaceNormal()
    {
        if (!Parkour_SceneManager.Instance.GetIsNeedReplaceQuestion(QuestionCount))
            return;
        IsAnsProblem = true;
        OpenPanel(TargetCube.Object, PanelOverCube, RoleAnsRight);
    }

    public override void TriggerSpeicalQuestion(Action callback)
    {
        potionPanels.Add(callback);
        OpenPanel(Object, 1, () =>
        {
            potionPanels.Remove(callback);
            list_OtherTextMeshs?.Clear();
            callback();
        });
    }

    /// <summary>A panel in the place of its question goes with that question; those that a potion asks for open anew.</summary>
    public override void Retreat2Tar(int questions)
    {
        if (IsAnsProblem)
        {
            SpecialQuestionBank.Instance.Drop();
            specialAnsRight();
            var owed = potionPanels.ToList();
            potionPanels.Clear();
            owed.ForEach(TriggerSpeicalQuestion);
        }
        base.Retreat2Tar(questions);
    }

    private void OpenPanel(SceneObject over, float scale, Action closed)
    {
        list_OtherTextMeshs = SpecialQuestionBank.Instance.input_table;
        SpecialQuestionBank.Instance.main_fun(over, closed, null, scale);
    }

    private void Write(int place, string digit)
    {
        list_AnsText[place].Text = digit;
        if (digit != NowQuestionInfo.list_strAns[place])
            wrongPlaces.Add(place);
    }

    /// <summary>Lets the right digits spring up and sparkle, also where a skill answers while a wrong one still shakes.</summary>
    private void ShowAnswer()
    {
        shakes.ForEach(static shake => shake.Complete());
        shakes.Clear();
        var isColumn = NowQuestionInfo.isShuShi == "1";
        foreach (var (cell, digit) in list_AnsText.Zip(NowQuestionInfo.list_strAns))
        {
            cell.Text = digit;
            cell.Object.GrowTo(isColumn ? ColumnCellScale : RowCellScale, GrowSeconds).Ease(Easing.OutBack).OwnedBy(cell);
            if ((isColumn ? cell.Object : cell.Object.Parent)?.Find("RightFx") is not { } sparkle)
                continue;
            sparkle.Visible = true;
            cell.Later(SparkleSeconds, () => sparkle.Visible = false);
        }
        if (Parkour_SceneManager.Instance.GuideProgress < NewPlayerGuide.FirstStepDone)
            NewPlayerGuide.Instance.CloseGuidePanel(NewPlayerGuide.AnswerStep, null);
        Hud.PlayEffectClip(RunnerSound.Right);
    }
}
