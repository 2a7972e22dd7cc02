using Stage;

namespace Zuzu;

/// <summary>The child's racer in the final: writes each digit into the text on the platform's card and judges it.</summary>
public sealed class PKF_PlayerCtrl : PKF_Role, IPKPlayer
{
    private const string Blank = CubeItem_shuInfo.Blank;

    public PKA_Player Play { get; private set; } = null!;

    public PKF_PlayerFSM playerFSM { get; private set; } = null!;

    public bool isGoSky => Play.isGoSky;

    /// <summary>The question on the card, with what has been typed.</summary>
    public PKFAnsQuestionInfo? nowPKFAnsQInfo { get; private set; }

    protected override IRoleMachine Machine => playerFSM;

    private PKFAnsQuestionInfo Card => nowPKFAnsQInfo!;

    private IEnumerable<int> Blanks => Enumerable.Range(0, nowPKFAnsQInfo?.list_emptyIndex.Count ?? 0);

    public override void InitInfo(int num, PK_ModelHero hero)
    {
        base.InitInfo(num, hero);
        playerFSM = Object.Add<PKF_PlayerFSM>(machine => machine.Owner = this);
        Play = new(this);
    }

    public override void CreateNextQuestion(bool isBeginTime)
    {
        base.CreateNextQuestion(isBeginTime);
        U.Log($"_questionCount   {QuestionCount}");
        SetTimeCountText(NowOnePkQuestionInfo.time);
        SetNormalQuestion();
    }

    public void SetTimeCountText(int _timer) => NowCubeItem.SetAnsTime($"{_timer}");

    public void SetNormalQuestion()
    {
        SetNQ_Str();
        NowCubeItem.SetQuestionStr(nowPKFAnsQInfo?.str_replace ?? "");
    }

    /// <summary>Works out the card's text for the racer's question.</summary>
    public void SetNQ_Str()
    {
        var question = NowOnePkQuestionInfo.qinfo;
        if (question.str_question == "")
            return;
        nowPKFAnsQInfo = new(question) { str_replace = AnswerSheet.TextOf(question) };
        GetAnsStrIndexs(Card.str_replace);
    }

    /// <summary>Dots before a remainder, and a true minus.</summary>
    public string ReplaceSpecialCharacters(string text) => AnswerSheet.WithDotsAndMinus(text);

    /// <summary>Notes every blank of the card's text as open.</summary>
    public void GetAnsStrIndexs(string strQuestion) => Card.NoteBlanks(strQuestion);

    public void PlayerOnClickKeyBoard(string _str)
    {
        if (Play.HasSkyBlanks)
            Play.PlayerSkyCubeInput(_str);
        else if (nowPKFAnsQInfo == null)
            U.LogError("题目创建错误！！！");
        else
            PlayerNormalCubeInput(_str);
    }

    public void PlayerNormalCubeInput(string _str)
    {
        if (GetInputTextIndex() is not (>= 0 and var next))
            return;
        foreach (var blank in Card.q_info.isTogetherInput == "1" ? Blanks : [next])
            Fill(blank, _str);
        if (GetInputTextIndex() < 0)
            AdvancedSubmit();
        else if (!Card.IsRightAt(next))
            RoleAnsWrong();
    }

    /// <summary>Judges a card that is full.</summary>
    public void AdvancedSubmit()
    {
        if (CheckPlayerAns())
            RoleAnsRight();
        else
            RoleAnsWrong();
    }

    public bool CheckPlayerAns() => Play.HasSkyBlanks || GetResultNormalQuestion();

    public bool GetResultNormalQuestion() => Blanks.All(Card.IsRightAt);

    /// <summary>The first open blank; -1 for none.</summary>
    public int GetInputTextIndex() => Card.list_InputState.IndexOf(false);

    /// <summary>The last filled blank; -1 for none.</summary>
    public int GetDeleteIndex() => Card.list_InputState.LastIndexOf(true);

    /// <summary>Writes the right answer on the card.</summary>
    public void SetAnsTextShow()
    {
        foreach (var blank in Blanks)
            Fill(blank, Card.q_info.list_strAns[blank]);
    }

    public override void RoleAnsRight()
    {
        SetAnsTextShow();
        Play.AnswerRight(base.RoleAnsRight, NowQuestionOver);
    }

    public override void RoleAnsWrong(List<int>? listWrongIndexs = null)
    {
        base.RoleAnsWrong(listWrongIndexs);
        Play.AnswerWrong();
        ChangeExpression(Racer.Startled, isBreak: true);
        NowCubeItem.TextMesh_Question.Object.Shake(PKA_Player.shakeV3, PKA_Player.shakeTime).Then(() =>
        {
            foreach (var blank in Blanks.Where(blank => !Card.IsRightAt(blank)))
                Fill(blank, Blank);
            Play.TryAgain();
        });
    }

    public override void TimeFinish_Fun()
    {
        base.TimeFinish_Fun();
        Play.AnswerLate();
        ChangeExpression(Racer.Startled, isBreak: true);
    }

    /// <summary>The rivals that stand at an open question begin to think again; those that run do so when they arrive.</summary>
    public void DownForSky() => Play.DownForSky(() =>
    {
        foreach (var rival in PKF_GlobalData.list_parkourRole.Where(static racer => racer is { IsPlayer: false, IsAsking: true }))
        {
            if (rival.RoleState == PK_RoleStateType.run)
                continue;
            rival.BeginTimeDown();
            rival.ContinueAnsQuestion();
        }
        NowQuestionOver();
    });

    protected override void ShowSeconds(int seconds) => SetTimeCountText(seconds);

    private void Fill(int blank, string character) =>
        NowCubeItem.SetQuestionStr(Card.Fill(blank, character, NowCubeItem.GetQuestionStr()));
}
