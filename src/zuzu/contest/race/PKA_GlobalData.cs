namespace Zuzu;

/// <summary>What a head-to-head race is about. Whoever starts one writes it; it is kept from one race to the next.</summary>
public static class PKA_GlobalData
{
    /// <summary>As <see cref="QuestionIDOfCsv"/>: the questions come from "PK_Questions".</summary>
    public const int OldTable = -400;

    private const string NoName = "Player", NoNumber = "0000";

    /// <summary>What the display calls the child in the season's race.</summary>
    public static string Race_Name = "", Race_CodeNumber = "", Race_UserID = "";

    public static PK_GameType Current_GameType;

    /// <summary>Of the contest: 1 or 2.</summary>
    public static int Difficulty_level = 1;

    /// <summary>Of the contest: 1 before school, 2 first grade, 3 later.</summary>
    public static int Contest_Stage = 1;

    /// <summary>The school's id of this try at the contest.</summary>
    public static int PKA_GameId;

    /// <summary>The tries before this one.</summary>
    public static int PKA_GameCount;

    /// <summary>It is a final, on platforms.</summary>
    public static bool isGame2;

    /// <summary>0 before school, 1 at school.</summary>
    public static int nowGrade;

    public static bool isTraining;

    /// <summary>How hard a training is.</summary>
    public static int nowScore = 1;

    public static MatchType matchType;
    public static bool PKA_IsUseNewQuestion;

    /// <summary>A row of "PK_QuestionsInfoNew", or <see cref="OldTable"/>.</summary>
    public static int QuestionIDOfCsv = OldTable;

    /// <summary>A few questions are made up, because the files of the big banks are not there yet.</summary>
    public static bool IsNewLoadQuestion;

    /// <summary>What every racer is asked, in this order.</summary>
    public static readonly List<PK_OneQuestionInfo> list_questions = [];

    /// <summary>The race has skills, counts answers at top speed and opens the sky.</summary>
    public static bool IsSkillGame => !isTraining && matchType != MatchType.preliminary_1;

    /// <summary>Forgets the race before.</summary>
    public static void RestGlobalValue()
    {
        list_questions.Clear();
        isGame2 = IsNewLoadQuestion = PKA_IsUseNewQuestion = false;
        (Race_Name, Race_CodeNumber, Race_UserID) = (NoName, NoNumber, NoNumber);
        if (PKA_GameMgr.Instance1 is { isTest: true })
            return;
        Race_Name = Or(LC_RaceDataMgr.Instance.Race_Name, NoName);
        Race_CodeNumber = Or(LC_RaceDataMgr.Instance.Race_CodeNumber, NoNumber);
        Race_UserID = Or(Global.userInfo.UID, NoNumber);
    }

    public static void SetQuestionLoadStyle() =>
        IsNewLoadQuestion = QuestionIDOfCsv is 8 or 11 && !QuestionBank.Instance.IsAsyncOver;

    public static void SetInitGlobalValue_train(int grade, int score) => (isTraining, nowGrade, nowScore) = (true, grade, score);

    public static void SetInitGlobalValue_match(int grade, MatchType match)
    {
        (isTraining, nowGrade, matchType) = (false, grade, match);
        isGame2 |= match == MatchType.final_3;
    }

    private static string Or(string? text, string otherwise) => string.IsNullOrEmpty(text) ? otherwise : text;
}

/// <summary>Who started a race: the season, or the contest at its first or second difficulty.</summary>
public enum PK_GameType { Robo = 0, Weeks = 1, RegularSeason = 2 }
