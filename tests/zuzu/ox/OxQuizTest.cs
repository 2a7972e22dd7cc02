using Stage;
using Start;
using Zuzu;

namespace Tests.Zuzu.Ox;

/// <summary>The ox's quiz, begun on the festival's page.</summary>
public sealed class OxQuizTest : FairTest
{
    private const string Card = "OxQuiz/Game2D/RedEnvelope/RedEnvelope/root/bone/dih", Ox = "OxQuiz/Game2D/Boss";

    private OxRun run = null!;

    private static OX_PlayerCtrl Player => OxRun.Child;
    private static int SecondsLeft => OX_RedEnvelope.Instance.nowTimer;

    private string Sum => Read($"{Card}/QuestionObj/N_Q/QA_Text");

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
        Assert.Equal((1, 0), (Player.RightCount, Player.WrongCount));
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
        Sharing.Works = false;
        run.Answer().Miss().Revive();
        Assert.Equal("微信分享失败", Tip);
        run.Miss();
        Assert.True(run.Sees("GameOverPanel/Defeated"));
        Photograph("ox-quiz-lost");
        Assert.Equal(2, Sharing.Pages.Count);
        run.Continue();
        Assert.Equal(2, Result().totleCount);
    }

    /// <summary>A family goes to bed, and the sleeping mascot cannot be seen over a quiz.</summary>
    [Fact]
    public void AQuizThatWaitsForNobodyIsQuietUntilSomebodyComes()
    {
        Enter(sources: "1001");
        Begin().Miss();
        var music = Get<SoundSource>("OxQuiz");
        Assert.NotEmpty(music.Heard);
        Wait(Global.setting.RectTime);
        Assert.Empty(music.Heard);
        run.Revive();
        Assert.NotEmpty(music.Heard);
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
        TakeThirdFirecracker();
        Begin();
        ComeTo(moment);
        run.Pause();
        var played = Player.roleEnvelopeInfo.time;
        Assert.Empty(Get<SoundSource>(Ox).Heard);
        Wait(30);
        Assert.Equal((played, 12, 0), (Player.roleEnvelopeInfo.time, SecondsLeft, Player.WrongCount));
        run.Resume();
        Wait(2);
        Assert.Equal(played + 2, Player.roleEnvelopeInfo.time, 0.3);
        Assert.InRange(SecondsLeft, 9, 10);
        run.Quit();
        PutResultAway();

        Begin();
        ComeTo(moment);
        run.Quit();
        PutResultAway();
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
        Assert.Equal(OXRoleSateType.celebrate, Player.RoleState);
        Assert.True(Sees($"{Ox}/OX/OXFigure"));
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
        PutResultAway();

        OXCsv_QuestionInfo.Instance.LoadConfig(new List<OX_QuestionAttribute>());
        Tap(Start);
        WaitFor(() => !Sees(Fair));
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
        Assert.Equal((6, 0), (Player.RightCount, Player.WrongCount));
    }

    [Fact]
    public void TheChildsPhotoHangsOverItsRunner()
    {
        Enter();
        var isStored = false;
        var file = Path.Combine(Built.Find().WholeContent, "pictures", "fair", "card.png");
        DataManager.Instance.UpLoadQiNiuPic(file, "own.jpg", _ => isStored = true, "usericon/");
        WaitFor(() => isStored);
        Store.SelfInfo!.headIcon = "/usericon/own.jpg";
        Begin().WaitForKeys();
        WaitFor(static () => Player.Object.Find<Picture>("Figure/PlayerPhoto/Mask/Icon")!.Art!.Name != "face/happy");
        Photograph("ox-quiz-photo");
    }

    [Fact]
    public void NamesAreFilledUpWhenThereAreTooFew() =>
        Assert.Equal(["糖糖", "小伙伴1", "小伙伴2"], OX_SceneMgr.GetAllAiName(["", "糖糖", "糖糖"], 3));

    [Fact]
    public void StartedAloneItEndsAtTheHomePage()
    {
        EnterAs(SampleChild);
        Scenes.Load("gallery/OxQuiz");
        run = new(Visit);
        run.WaitForKeys();
        Tap("Page/Buttons/Open");
        Wait(1.4);
        Photograph("ox-quiz-gallery");
        Scenes.FindPath("Page")!.Visible = false;
        run.Quit();
        Arrive("MainPage");
    }

    /// <summary>With sources, the first level asks only those, for ten seconds each.</summary>
    private void Enter(string? sources = null, bool canShare = true)
    {
        Settings = settings => settings with { Sharing = canShare ? Sharing : null };
        OpenFair();
        Global.userInfo.TrueStudyStage = "中班";
        if (sources != null && OXCsv_QuestionInfo.Instance.GetQuestionAttributeByID(101) is { } row)
            (row.Easy_QId, row.Easy_QTime, row.Hard_QCount) = (sources, "10", "");
    }

    private OxRun Begin() => run = StartRun();

    private void TakeThirdFirecracker()
    {
        Tap(ShareButton);
        WaitFor($"{Fair}/Reward/Amount");
        Tap($"{Fair}/Reward");
    }

    private void PutResultAway()
    {
        if (Result().totleCount > 0)
            TakeEnvelopes();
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
                WaitFor(() => Player.RoleState == OXRoleSateType.jump);
                break;
        }
    }
}
