using Stage;

namespace Zuzu;

/// <summary>Works out which race is wanted, switches its mode on, and hands the child's record over at the end.</summary>
public sealed partial class PKA_GameMgr : SingleFramework<PKA_GameMgr>
{
    private const int FinalSeats = 10;

    /// <summary>It was started alone: the four fields below choose it, its seats are made up, it posts nothing.</summary>
    public bool isTest;

    public int Test_Grade;
    public bool isTest_Training;
    public int Test_Score = 1;
    public MatchType Test_matchType;

    /// <summary>It is shown in the gallery: a test, whatever the park has left behind.</summary>
    public bool isShowpiece;

    /// <summary>The usual track, and that of the final.</summary>
    public SceneObject GameObj_1 = null!, GameObj_2 = null!;

    public int PKA_Grade { get; private set; }
    public bool PKA_IsTraining { get; private set; }
    public int PKA_Score { get; private set; }
    public MatchType PKA_MatchType { get; private set; }

    /// <summary>The race is one of a few tries, or the only one; practice is not.</summary>
    public bool SpendsTry =>
        !isTest && (PKA_GlobalData.Current_GameType != PK_GameType.Robo || LC_RaceDataMgr.Instance.isRealRace);

    public SceneObject TrackOf(MatchType match, bool isTraining) =>
        match == MatchType.final_3 && !isTraining ? GameObj_2 : GameObj_1;

    /// <summary>Sets up a race of the season, by the room that it is played in.</summary>
    public void InitGame_OldQuestion()
    {
        if (isTest)
        {
            SetUp(Test_Grade, isTest_Training, Test_Score, Test_matchType);
            return;
        }
        var season = LC_RaceDataMgr.Instance;
        var grade = season.race_Stage == 1 ? 0 : 1;
        if (LC_PersistentData.Instance.Sites?.Count() == FinalSeats)
            SetUp(grade, isTraining: false, 1, MatchType.final_3);
        else if (season is { CurrentRaceRoom: RaceTimeLine.Special, SpecialLevel: >= 0 and <= 2 })
            SetUp(grade, isTraining: true, season.SpecialLevel + 1, PKA_MatchType);
        else
            SetUp(grade, isTraining: false, 1, MatchOf(season.CurrentRaceRoom));
    }

    /// <summary>Sets up a race of the contest, by a row of its table.</summary>
    public void InitGame_NewQuestion(int id)
    {
        if (PK_QuestionMgr.RowOf(id) is not { } row)
            return;
        if (row.IsHaveMysteriousSpace == 1)
            SetUp(0, isTraining: false, 1, row.IsFinalMap == 1 ? MatchType.final_3 : MatchType.combo_0);
        else
            SetUp(0, isTraining: true, PK_QuestionMgr.ScoreOf(row, 1), PKA_MatchType);
    }

    /// <summary>Stops the race and leaves it; only the first call counts.</summary>
    /// <param name="isComplete">The child has seen the end panel.</param>
    public void GameOver(bool isComplete)
    {
        if (Result != null)
            return;
        PKA_Race.State = GameStateType.Over;
        Engine.Motions.KillIn(Object);
        GotoHallRankRoom(isComplete);
    }

    public void GotoHallRankRoom(bool isComplete) => UnloadScene(SceneName, isComplete);

    /// <summary>Hands the child's record to the result panel, which leaves the scene. Only the scenery stays behind it.</summary>
    public void UnloadScene(string sceneName, bool isComplete)
    {
        var child = PKA_Race.Child!;
        child.pkDate.isComplete = isComplete;
        var record = child.pkDate.Copy();
        Result = record;
        U.Log($"{isComplete}  总分数： {record.allGameScore}   总时间： {record.allGameTime}");
        for (var level = 0; level < PK_Date.Levels; level++)
            U.Log($"时间 {record.lv_ansTimes[level]} 错误次数 {record.lv_wrongCounts[level]}");
        PKA_Race.Scene.ClearAway();
        PKA_AudioClipsPool.Instance.audioSource.Mute = true;
        if (isTest)
            Parkour_SceneManager.GoHome();
        else
            ShowResult(record);
    }

    /// <summary>There is nothing to ask: says so and leaves without a result.</summary>
    public void GiveUp()
    {
        PKA_Race.State = GameStateType.Over;
        PKA_Race.Scene.ClearAway();
        ShowTip.Instance.ShowMessageDelayHide("题目还没有准备好，请稍后再试");
        if (isTest)
            Parkour_SceneManager.GoHome();
        else
            GoBack();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        isTest = isShowpiece || LC_PersistentData.Instance.Sites == null;
        PKA_GlobalData.RestGlobalValue();
        PKA_GlobalData.SetQuestionLoadStyle();
        PKA_GlobalData.PKA_IsUseNewQuestion = !isShowpiece && PKA_GlobalData.QuestionIDOfCsv != PKA_GlobalData.OldTable;
        if (PKA_GlobalData.PKA_IsUseNewQuestion)
            InitGame_NewQuestion(PKA_GlobalData.QuestionIDOfCsv);
        else
            InitGame_OldQuestion();
    }

    protected override void OnFirstFrame() => TrackOf(PKA_MatchType, PKA_IsTraining).Visible = true;

    private static MatchType MatchOf(RaceTimeLine room) => room switch
    {
        RaceTimeLine.Special => MatchType.combo_0,
        RaceTimeLine.Simulation or RaceTimeLine.Race2 => MatchType.semifinal_2,
        RaceTimeLine.Race3 => MatchType.final_3,
        _ => MatchType.preliminary_1,
    };

    private void SetUp(int grade, bool isTraining, int score, MatchType match)
    {
        (PKA_Grade, PKA_IsTraining, PKA_Score, PKA_MatchType) = (grade, isTraining, score, match);
        if (isTraining)
            PKA_GlobalData.SetInitGlobalValue_train(grade, score);
        else
            PKA_GlobalData.SetInitGlobalValue_match(grade, match);
    }
}

public enum MatchType { combo_0, preliminary_1, semifinal_2, final_3 }
