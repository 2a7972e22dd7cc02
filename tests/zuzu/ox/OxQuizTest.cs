using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Ox;

/// <summary>The ox's quiz, laid over the home page.</summary>
public sealed class OxQuizTest : SampleChildTest
{
    private const string Card = "OxQuiz/Game2D/RedEnvelope/RedEnvelope/root/bone/dih";

    private readonly List<OXRoleValue> results = [];
    private readonly StandInSharing sharing = new();
    private OxRun run = null!;

    private static OX_PlayerCtrl Child => OxRun.Child;
    private static int SecondsLeft => OX_RedEnvelope.Instance.nowTimer;

    private string Sum => Read($"{Card}/QuestionObj/N_Q/QA_Text");

    [Theory]
    [InlineData("中班", ScreenShape.Wide)]
    [InlineData("大班", ScreenShape.Tablet)]
    [InlineData("一年级", ScreenShape.Wide)]
    [InlineData("二年级", ScreenShape.Long)]
    public void FiftyRightAnswersWinFiftyEnvelopes(string grade, ScreenShape shape)
    {
        Enter(grade, shape);
        Begin();
        for (var level = 1; level <= 5; level++)
        {
            run.Answer(9).WaitForKeys();
            Assert.Equal(level, OX_QuestionMgr.Instance.nowLevel);
            Assert.All(OX_GlobalData.list_OXRoles, static role => Assert.Equal(role.IsDefeated, role.Object.WorldAt.X < -15));
            if (level == OX_GlobalData.TrueStudyStage + 1)
                Photograph($"ox-quiz-{level}");
            run.Answer();
        }
        WaitFor($"{OxRun.Hud}/GameOverPanel/Victory");
        Assert.Equal(("35", "15"), (Read($"{OxRun.Hud}/ValueTips/Red/Value"), Read($"{OxRun.Hud}/ValueTips/Gold/Value")));
        var time = Child.roleEnvelopeInfo.time;
        run.Continue();
        Assert.Equal((35, 15, time), (Result().redCount, Result().goldCount, Result().time));
    }

    [Fact]
    public void AWrongAnswerShakesAndMayBeTriedAgain()
    {
        Enter(sources: "3003");
        Begin().WaitForKeys();
        Assert.Equal(12, SecondsLeft);
        var (open, answer) = (Sum, OxRun.Solution);
        run.Press(answer[..1]);
        Assert.Equal(1, Sum.Count(static character => character == '?'));
        run.Tap("NumKeyboard_1b/Delete").Tap("NumKeyboard_1b/Delete");
        Assert.Equal(open, Sum);

        run.Press(OxRun.Wrong(answer));
        Assert.False(run.TakesKeys);
        run.WaitForKeys();
        Assert.Equal(open, Sum);
        run.Answer().WaitForKeys();
        Assert.Equal((1, 0), (Child.RightCount, Child.WrongCount));
    }

    [Fact]
    public void TheThirdMissEndsTheRun()
    {
        Enter(sources: "1001");
        Begin().Answer().Miss();
        Photograph("ox-quiz-revive");
        run.Revive();
        Wait(2);
        Photograph("ox-quiz-rebirth");
        run.Answer().Miss().Revive().Miss();
        Assert.True(run.Sees("GameOverPanel/Defeated"));
        Photograph("ox-quiz-lost");
        Assert.Equal(2, sharing.Pages.Count);
        run.Continue();
        Assert.Equal(2, Result().totleCount);
    }

    [Fact]
    public void WithoutAWayToShareTheChildCanOnlyDecline()
    {
        Enter(sources: "1001", canShare: false);
        Begin().Miss().Revive();
        Assert.Equal("您还没有安装微信", Tip);
        Wait(2);
        run.Decline().Continue();
        Assert.Equal(0, Result().totleCount);
    }

    [Theory]
    [InlineData("opening", "1001")]
    [InlineData("countdown", "1001")]
    [InlineData("shake", "1001")]
    [InlineData("shake", "s2008")]
    [InlineData("jump", "1001")]
    public void APauseStopsAllTimeAndLeavingLeavesNothingBehind(string moment, string sources)
    {
        Enter(sources: sources);
        Begin();
        ComeTo(moment);
        run.Pause();
        var played = Child.roleEnvelopeInfo.time;
        Wait(30);
        Assert.Equal((played, 12, 0), (Child.roleEnvelopeInfo.time, SecondsLeft, Child.WrongCount));
        run.Resume();
        Wait(2);
        Assert.Equal(played + 2, Child.roleEnvelopeInfo.time, 0.3);
        Assert.InRange(SecondsLeft, 9, 10);
        run.Quit();
        Result();

        Begin();
        ComeTo(moment);
        run.Quit();
        Result();
        Begin().WaitForKeys();
        Assert.Equal(10, SecondsLeft);
        run.Answer(2).Quit();
        Assert.Equal(2, Result().totleCount);
    }

    [Fact]
    public void AnAnswerAtOnceIsNotUndoneByTheJumpBeforeIt()
    {
        Enter(sources: "1001");
        Begin().Answer().WaitForKeys();
        var keys = Scenes.FindPath($"{OxRun.Hud}/NumKeyboard_1b")!;
        var shown = keys.At;
        run.Answer();
        WaitFor(() => run.TakesKeys);
        foreach (var digit in OxRun.Solution)
            OX_RedEnvelope.Instance.PlayerInputNum($"{digit}");
        Wait(1);
        Assert.Equal(OXRoleSateType.celebrate, Child.RoleState);
        Assert.True(Sees("OxQuiz/Game2D/Boss/OX/OXFigure"));
        run.WaitForKeys();
        Assert.Equal(shown, keys.At);
    }

    [Fact]
    public void WhatCannotBeReadIsLeftOut()
    {
        Enter();
        OXCsv_QuestionInfo.Instance.LoadConfig(CsvParser.DoParseByFileContent<OX_QuestionAttribute>(
            "\n1,1,1,0,x_9999,3,9,,,\n2,1,2,0,1003|1004|s7,1|two|1,9|9|9,s2009_1001,1_1,9\n3,1,3,0,,,,,,".Replace("\n", "\r\n")));
        OXCsv_GradeSceneInfo.Instance.ConfigList[0].AICount = "2_many";
        Begin().Win();
        Assert.Equal(3, OX_GlobalData.list_OXRoles.Count);
        run.Continue();
        Assert.Equal((1, 1), (Result().redCount, Result().goldCount));

        OXCsv_QuestionInfo.Instance.LoadConfig(new List<OX_QuestionAttribute>());
        Begin();
        Assert.Equal(0, Result().totleCount);
    }

    [Fact]
    public void EveryPuzzleCanBeSolvedOnTheEnvelope()
    {
        Enter(sources: string.Join('_', SpecialQuestionBank.oxPre_table.Select(static id => $"s{id}")));
        var row = OXCsv_QuestionInfo.Instance.GetQuestionAttributeByID(101)!;
        (row.Easy_QCount, row.Easy_QTime) = ("1_1_1_1_1_1", "9_9_9_9_9_9");
        Begin();
        for (var solved = 0; solved < 6; solved++)
        {
            run.WaitForKeys();
            Wait(0.3);
            Photograph($"ox-quiz-{OX_QuestionMgr.Instance.NowOXQInfo!.str_id}");
            run.Answer();
        }
        Assert.Equal((6, 0), (Child.RightCount, Child.WrongCount));
    }

    [Fact]
    public void NamesAreFilledUpWhenThereAreTooFew() =>
        Assert.Equal(["糖糖", "小伙伴1", "小伙伴2"], OX_SceneMgr.GetAllAiName(["", "糖糖", "糖糖"], 3));

    [Fact]
    public void StartedAloneItEndsAtTheHomePage()
    {
        Enter();
        Scenes.Load("gallery/OxQuiz");
        run.WaitForKeys();
        Tap("Page/Buttons/Open");
        Wait(1.4);
        Photograph("ox-quiz-gallery");
        Scenes.FindPath("Page")!.Visible = false;
        run.Quit();
        WaitFor(() => Scenes.Active.Name == "MainPage");
    }

    /// <summary>With sources, the first level asks only those, for ten seconds each.</summary>
    private void Enter(string grade = "中班", ScreenShape shape = ScreenShape.Wide, string? sources = null, bool canShare = true)
    {
        Settings = settings => settings with { Sharing = canShare ? sharing : null };
        EnterAs("10000000001", shape);
        Global.userInfo.TrueStudyStage = grade;
        run = new(Visit);
        if (sources != null && OXCsv_QuestionInfo.Instance.GetQuestionAttributeByID(101) is { } row)
            (row.Easy_QId, row.Easy_QTime, row.Hard_QCount) = (sources, "10", "");
    }

    private OxRun Begin()
    {
        results.Clear();
        var load = OxQuiz.Load(results.Add)!;
        WaitFor(() => load.Progress >= SceneLoad.Prepared);
        Assert.Null(Scenes.Cover);
        load.Hold = false;
        WaitFor(() => load.Done);
        return run;
    }

    private void ComeTo(string moment)
    {
        switch (moment)
        {
            case "opening":
                Wait(3);
                break;
            case "countdown":
                WaitFor($"{OxRun.Hud}/321");
                break;
            case "shake":
                run.WaitForKeys();
                var isPuzzle = OX_RedEnvelope.Instance.questionInfo == null;
                run.Press(OxRun.Wrong(isPuzzle ? SpecialQuestionBank.Instance.Answer_table[0] : OxRun.Solution));
                break;
            default:
                run.Answer();
                WaitFor(() => Child.RoleState == OXRoleSateType.jump);
                break;
        }
    }

    private OXRoleValue Result()
    {
        WaitFor(() => Scenes.Cover == null);
        Assert.Equal("MainPage", Scenes.Active.Name);
        return Assert.Single(results);
    }
}
