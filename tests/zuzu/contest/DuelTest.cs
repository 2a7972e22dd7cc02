using SkiaSharp;
using Stage;
using Tests.App;
using Zuzu;
using MatchType = Zuzu.MatchType;

namespace Tests.Zuzu.Contest;

/// <summary>The head-to-head race, started alone with a row of the contest's table.</summary>
public sealed class DuelTest : SampleChildTest
{
    private PKRace race = null!;

    private static PKA_Role Child => PKRace.Child;

    private static IEnumerable<PKA_Role> Rivals => PKA_Race.Racers.Where(static racer => !racer.IsPlayer);

    [Theory]
    [InlineData(8, 110, 3)]
    [InlineData(10, 162, 4)]
    public void ARaceWithoutAMistakeFliesAndUsesBothSkills(int row, int marks, int flights)
    {
        Begin(row).WaitForKeys().Answer(9).WaitForQuestion();
        race.Use(102);
        Wait(0.5);
        Photograph($"duel-{row}-shield");
        race.Answer(10).WaitForQuestion();
        var asked = Child.QuestionCount;
        Wait(2);
        race.Use(101);
        Wait(0.4);
        Photograph($"duel-{row}-fairy");
        race.WaitForQuestion();
        Assert.Equal(asked + 1, Child.QuestionCount);

        race.Win();
        Assert.True(race.Sees("GameOverPanel/Victory"));
        Assert.Equal(flights, PKA_Race.Player!.Play.goSkyCount);
        Assert.InRange(Child.pkDate.allGameScore, marks + flights * 2 * 3, marks + flights * 2 * 6);
        Assert.Equal([0, 0, 0], Child.pkDate.lv_wrongCounts);
        Assert.Equal(Child.pkDate.allGameTime, Child.pkDate.lv_ansTimes.Sum(), 0.1);
        if (Child is PK_Role)
            Assert.Equal(Scenes.FindPath("Main_PKGame/Lanes/Game2D/LineGroup/EndLine")!.WorldAt.X, Child.Object.At.X, 0.5);
        Wait(1.5);
        Photograph($"duel-{row}-end");
        var game = PKA_GameMgr.Instance;
        race.Continue();
        Assert.True(game.Result!.Value.isComplete);
        WaitFor(() => Scenes.Active.Name != PKA_GameMgr.SceneName);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(11)]
    public void WithNoKeyAtAllTheChildArrivesLastAndIsCheered(int row)
    {
        Begin(row).WaitForEnd();
        Assert.True(race.Sees("GameOverPanel/Victory"));
        Assert.Equal((0, PKA_GlobalData.list_questions.Count), (Child.pkDate.allGameScore, Child.pkDate.lv_wrongCounts.Sum()));
        Assert.All(Rivals, static rival => Assert.True(rival.IsSuccess));
    }

    [Theory]
    [InlineData(7)]
    [InlineData(10)]
    public void AWrongKeyCostsSpeedButForTheShieldAndTheQuestionStays(int row)
    {
        Begin(row).WaitForKeys().Answer(6).WaitForQuestion();
        Assert.Equal((4, 2), (Child.SpeedLevel, Child.holdSpeedCount));
        Child.GetSkillItem(102);
        race.Use(102);
        Miss();
        Assert.Equal((4, 2, 7), (Child.SpeedLevel, Child.holdSpeedCount, Child.QuestionCount));

        race.Answer().WaitForQuestion();
        Miss();
        Assert.Equal((3, 0, 8), (Child.SpeedLevel, Child.holdSpeedCount, Child.QuestionCount));
        while (race.Answer().WaitForQuestion())
            Miss();
        Assert.Equal(PKA_GlobalData.list_questions.Sum(static question => question.score), Child.pkDate.allGameScore);
        Assert.Equal(PKA_GlobalData.list_questions.Count - 6, Child.pkDate.lv_wrongCounts.Sum());

        void Miss()
        {
            race.Press(PKRace.Wrong(PKRace.Solution[0]));
            Assert.False(race.TakesKeys);
            WaitFor(() => race.TakesKeys);
        }
    }

    [Theory]
    [InlineData(7)]
    [InlineData(10)]
    public void ADoubleTapOnTheLastDigitDoesNotAnswerTheNextQuestion(int row)
    {
        Begin(row).WaitForKeys();
        for (var question = 1; question <= 3; question++)
        {
            race.WaitForQuestion();
            var digits = PKRace.Solution;
            race.Press(digits[..^1]);
            TapTwice($"{PKRace.Hud}/NumKeyboard_1b/{digits[^1]}");
        }
        Assert.Equal((3, 0), (Child.SpeedLevel, Child.pkDate.lv_wrongCounts.Sum()));
    }

    [Theory]
    [InlineData(6)]
    [InlineData(9)]
    public void InTheSkyAllClocksStandStillAndOnlyWholeAnswersScore(int row)
    {
        Begin(row).WaitForKeys().Answer(9);
        WaitFor(() => PKA_Race.IsChildInSky);
        var (before, score) = (Clocks(), Child.pkDate.allGameScore);
        WaitFor(() => race.TakesKeys);
        Wait(0.3);
        race.Press(PKRace.Wrong(PKRace.Solution[0]));
        WaitFor(() => race.TakesKeys);
        Photograph($"duel-{row}-sky");
        var first = Child.dic_listSkyAnsCube[0];
        race.Press(PKRace.Solution[..first.Count]);
        var missed = Child.dic_listSkyAnsCube[1];
        WaitFor(() => !PKA_Race.Scene.isMoveSkyPath);
        Assert.All(missed, static blank => Assert.Equal((blank.ans_Q, false), (blank.Text, blank.pk_skyCubeItem.IsAnsRight)));
        Assert.Equal(before, Clocks());
        Assert.Equal(score + first[0].q_score, Child.pkDate.allGameScore);

        WaitFor(() => !PKA_Race.IsChildInSky);
        Assert.Equal((0, 1), (Child.holdSpeedCount, Child.dic_skillItems[102].haveCount));
        var scores = Rivals.Sum(static rival => rival.pkDate.allGameScore);
        WaitFor(() => Rivals.Sum(static rival => rival.pkDate.allGameScore) > scores);

        static List<(float, int)> Clocks() =>
            [.. PKA_Race.Racers.Select(static racer => (racer.pkDate.allGameTime, racer.nowAnsQuestionTime))];
    }

    [Theory]
    [InlineData(6, ScreenShape.Wide)]
    [InlineData(9, ScreenShape.Tablet)]
    public void NoGapIsSeenBetweenTheLandscapeAndTheSky(int row, ScreenShape shape)
    {
        Begin(row, shape: shape).WaitForKeys().Answer(9);
        WaitFor(() => PKA_Race.IsChildInSky);
        LookUp();
        WaitFor(() => PKA_Race.Scene.isMoveSkyPath);
        WaitFor(() => !PKA_Race.Scene.isMoveSkyPath);
        LookUp();

        void LookUp()
        {
            for (var look = 0; look < 15; look++)
            {
                Wait(0.1);
                using var screen = SKBitmap.Decode(Visit.Photograph());
                screen.GetPixel(1400, 2).ToHsl(out _, out _, out var light);
                Assert.True(light > 50, $"the upper edge is dark after {look + 1} tenths of a second");
            }
        }
    }

    [Theory]
    [InlineData(6)]
    [InlineData(9)]
    public void TheSkyMayOpenAtTheLastQuestionAndFinishedRivalsAreLeftAlone(int row)
    {
        Begin(row, perLevel: 3, rivalsSeconds: 0.01f).WaitForKeys().Answer(8).WaitForQuestion();
        WaitFor(() => Rivals.All(static rival => rival.IsSuccess));
        race.Answer();
        WaitFor(() => PKA_Race.IsChildInSky);
        race.Win();
        Assert.All(PKA_Race.Racers, static racer => Assert.Equal(PK_RoleStateType.victory, racer.RoleState));
        Assert.All(Rivals, static rival => Assert.Equal([0, 0, 0], rival.pkDate.lv_wrongCounts));
    }

    [Fact]
    public void AnAnswerJustBeforeItsPlaceNeitherStartsACountdownNorEndsTheFinal()
    {
        Begin(9, perLevel: 1).WaitForKeys().Answer();
        while (race.WaitForQuestion())
        {
            var (child, digits) = ((PKF_Role)Child, PKRace.Solution);
            race.Press(digits[..^1]);
            WaitFor(() => child.NowCubeItem.list_EndPos[0].WorldAt.X - child.Object.WorldAt.X < 0.9);
            race.Press(digits[^1..]);
            Assert.Equal(PK_RoleStateType.run, child.RoleState);
            WaitFor(() => child.RoleState is PK_RoleStateType.jump or PK_RoleStateType.victory);
            Assert.False(PKA_Race.IsOver);
        }
        Assert.Equal([0, 0, 0], Child.pkDate.lv_wrongCounts);
    }

    [Fact]
    public void RivalsOfTheFinalThinkAboutTheFirstQuestionAndRunOnAfterTheSky()
    {
        Begin(9, rivalsSeconds: 3).WaitForKeys();
        Wait(2);
        Assert.All(Rivals, static rival => Assert.Equal((0, 0), (rival.pkDate.allGameScore, rival.pkDate.lv_wrongCounts[0])));
        var runner = (PKF_Role)Rivals.First();
        WaitFor(() => runner.RoleState == PK_RoleStateType.run);
        Child.holdSpeedCount = Child.SpeedLevel = 4;
        race.Answer();
        WaitFor(() => PKA_Race.Scene.isMoveSkyPath);
        WaitFor(() => runner.RoleState == PK_RoleStateType.idleRun);
        Assert.Equal(runner.NowCubeItem.list_EndPos[runner.PathIndex].WorldAt.X, runner.Object.WorldAt.X, 0.01);
    }

    [Theory]
    [InlineData(6, false)]
    [InlineData(9, true)]
    public void LeavingHandsTheRecordOverOnceAndEndsOnlyTheRace(int row, bool inTheSky)
    {
        Begin(row);
        if (inTheSky)
            race.WaitForKeys().Answer(9);
        WaitFor(() => inTheSky ? PKA_Race.Scene.isMoveSkyPath : race.Sees("321"));
        var (game, other) = (PKA_GameMgr.Instance, Visit.App.Engine.Motions.Call(30, static () => { }).OwnedBy(null));
        race.Quit();
        game.GameOver(true);
        var record = game.Result!.Value;
        Assert.Equal((false, inTheSky ? 54 : 0, true), (record.isComplete, record.allGameScore, other.Running));
        WaitFor(() => Scenes.Active.Name != PKA_GameMgr.SceneName);
    }

    [Fact]
    public void ARaceWithoutQuestionsSaysSoAndHasNoResult()
    {
        Open("gallery");
        PKA_GlobalData.QuestionIDOfCsv = 77;
        Scenes.Load(PKA_GameMgr.SceneName);
        WaitFor(() => PKA_GameMgr.Instance1 != null);
        var game = PKA_GameMgr.Instance;
        WaitFor(() => Scenes.Active.Name != PKA_GameMgr.SceneName);
        Assert.Null(game.Result);
    }

    [Theory]
    [InlineData(RaceTimeLine.Race1, 0, 4, false, MatchType.preliminary_1, 0, "1")]
    [InlineData(RaceTimeLine.Special, 2, 4, true, MatchType.combo_0, 2, "2")]
    [InlineData(RaceTimeLine.Special, 3, 4, false, MatchType.combo_0, 0, "1")]
    [InlineData(RaceTimeLine.Race2, 0, 4, false, MatchType.semifinal_2, 1, "2")]
    [InlineData(RaceTimeLine.Race1, 0, 10, false, MatchType.final_3, null, "3")]
    public void TheSeasonsRoomAndSeatsChooseTheRace(RaceTimeLine room, int special, int seats, bool isTraining, MatchType match,
        int? landscape, string figure)
    {
        Open("gallery");
        (LC_RaceDataMgr.Instance.CurrentRaceRoom, LC_RaceDataMgr.Instance.SpecialLevel) = (room, special);
        LC_PersistentData.Instance.Sites =
            [.. Enumerable.Range(0, seats).Select(static seat => new LC_PlayerInfo { id = seat == 1 ? "7" : $"AI_0_{seat}" })];
        Enter().WaitForKeys();
        Assert.Equal((isTraining, match), (PKA_GlobalData.isTraining, PKA_GlobalData.matchType));
        Assert.Equal(figure, Child.RoleSkeletonAnim.Object.Name);
        Assert.Equal(landscape, PK_LoadSceneData.Instance1?.GetSceneLv());
        Assert.Same(Child, PKA_Race.Racers[seats == 4 ? 3 : 1]);
        Assert.Equal(isTraining || match == MatchType.preliminary_1 ? 0 : 2, Child.dic_skillItems.Count);
        Visit.Hand.Press(Key.D6);
        Assert.False(PKA_Race.IsChildInSky);
    }

    [Fact]
    public void TheGalleryShowsWhatNoRaceBrings()
    {
        Open("gallery/Lanes");
        race = new PKRace(Visit).WaitForKeys();
        Tap("Page/Buttons/Crown");
        foreach (var (button, state) in new[] { ("Jump", PK_RoleStateType.jump), ("Brake", PK_RoleStateType.stopRun) })
        {
            Tap($"Page/Buttons/{button}");
            Assert.Equal(state, Child.RoleState);
            WaitFor(() => Child.RoleState == PK_RoleStateType.idleRun);
        }
        Visit.Hand.Press(Key.D6);
        WaitFor(() => PKA_Race.Scene.isMoveSkyPath);
        Visit.Hand.Press(Key.D7);
        Wait(2);
        Assert.False(PKA_Race.IsChildInSky);
        Tap("Page/Buttons/Ten");
        Wait(1);
        Photograph("duel-gallery");
        race.WaitForEnd();
        Wait(0.1);
        Assert.Equal((true, PK_RoleStateType.defeated), (race.Sees("GameOverPanel/Defeated"), Child.RoleState));
    }

    public static TheoryData<int, ScreenShape> ModesAndShapes()
    {
        var cases = new TheoryData<int, ScreenShape>();
        foreach (var shape in Enum.GetValues<ScreenShape>())
        {
            cases.Add(7, shape);
            cases.Add(10, shape);
        }
        return cases;
    }

    [Theory]
    [MemberData(nameof(ModesAndShapes))]
    public void InEveryShapeTheBlanksOfEachLevelStandOnTheScreenAboveTheKeys(int row, ScreenShape shape)
    {
        const float TopOfKeys = 200, Margin = 60;
        Begin(row, perLevel: 1, shape: shape).WaitForKeys();
        while (race.WaitForQuestion())
        {
            Wait(4);
            Photograph($"duel-{row}-{shape}-{Child.GameLv}");
            var last = Child is PK_Role onLane ? onLane.List_AnsText[^1] : ((PKF_Role)Child).NowCubeItem.TextMesh_Question;
            var (place, screen) = (last.Object.ScreenAt, Visit.App.Engine.Screen.Size);
            Assert.InRange(place.X, Margin, screen.X - Margin);
            Assert.InRange(place.Y, TopOfKeys + Margin, screen.Y - Margin);
            race.Answer();
        }
    }

    /// <param name="row">Of the contest's table.</param>
    /// <param name="perLevel">Shortens the race.</param>
    /// <param name="rivalsSeconds">The rivals answer after this time, and always right.</param>
    /// <param name="shape">Of the screen.</param>
    private PKRace Begin(int row, int? perLevel = null, float? rivalsSeconds = null, ScreenShape shape = ScreenShape.Wide)
    {
        Open("gallery", shape);
        var table = PK_QuestionMgr.RowOf(PKA_GlobalData.QuestionIDOfCsv = row)!;
        if (perLevel != null)
            table.QCount_1 = table.QCount_2 = table.QCount_3 = $"{perLevel}";
        if (rivalsSeconds != null)
        {
            table.AI_CorrectRate = 100;
            table.AIAnsTime_1 = table.AIAnsTime_2 = table.AIAnsTime_3 = $"{rivalsSeconds}_{rivalsSeconds}";
        }
        return Enter();
    }

    private PKRace Enter()
    {
        Scenes.Load(PKA_GameMgr.SceneName);
        Wait(0.1);
        return race = new(Visit);
    }
}
