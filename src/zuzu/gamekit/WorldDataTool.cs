namespace Zuzu;

/// <summary>Reads and writes the progress of lessons that are not open, under the same keys as the items of the open one.</summary>
/// <remarks>A lesson is meant by its number in the course; where its parts are needed, by its id in the table of lessons too.</remarks>
public static class WorldDataTool
{
    private const int AllStars = 0b11111;

    public static bool GetWorldIsU(int worldnum) => PreferencesFactory.GetInt(World(worldnum, "IsU")) == 1;
    public static void SetWorldIsU(int worldnum, bool bo) => PreferencesFactory.SetInt(World(worldnum, "IsU"), bo ? 1 : 0);

    public static bool GetWorldIsComplete(int worldnum) => PreferencesFactory.GetInt(World(worldnum, "Completed")) == 1;
    public static void SetWorldIsComplete(int worldnum) => PreferencesFactory.SetInt(World(worldnum, "Completed"), 1);

    public static int GetWorldTeacherEnergy(int worldnum) => PreferencesFactory.GetInt(World(worldnum, "IT"));
    public static int GetWorldLearnBookEnergy(int worldnum) => PreferencesFactory.GetInt(World(worldnum, "LB"));

    /// <summary>The report of the lesson was shared. The open lesson notes it as 1, older versions as "True".</summary>
    public static bool GetWorldReportShare(int worldnum) =>
        PreferencesFactory.GetString(World(worldnum, "RSe")) is "1" or "True" or "true";

    public static bool WorldIsHaveVoice(int worldnum) => PreferencesFactory.GetString(World(worldnum, "Imv")) != "";

    /// <summary>The best score of a part.</summary>
    public static int GetLeveHS(int levelnum) => PreferencesFactory.GetInt(Level(levelnum, "HS"));

    /// <summary>The best scores of a lesson's exercises, or of its challenges, together.</summary>
    public static int GetLeveHSSum(int wid, int worldnum, LevelAbType levelAbType) =>
        Parts(wid, worldnum, levelAbType).Sum(static part => GetLeveHS(part.Number));

    /// <summary>Those of the list that is shown; courses without challenges have exercises only.</summary>
    public static int GetLeveHSSum(int wid, int worldnum) => GetLeveHSSum(wid, worldnum, Shown);

    /// <summary>All parts of the list that is shown were solved, where there is something to solve: notes the lesson as complete.</summary>
    public static bool WorldIsrealComplete(int wid, int worldnum)
    {
        var parts = Parts(wid, worldnum, Course == CourseType.Unscheduled ? LevelAbType.Common : Shown);
        if (parts.Any(static part => part.Record.Int("scoretarget") > 0 && GetLeveHS(part.Number) == 0))
            return false;
        if (!GetWorldIsComplete(worldnum))
            SetWorldIsComplete(worldnum);
        return true;
    }

    /// <summary>A part of the list that is shown was opened.</summary>
    public static bool WorldIsWatch(int wid, int worldnum) =>
        Parts(wid, worldnum, Shown).Any(static part => PreferencesFactory.GetInt(Level(part.Number, "Watched")) == 1);

    /// <summary>Marks everything in a lesson as done; for testers.</summary>
    public static void SetLeveHSSum(int wid, int worldnum)
    {
        foreach (var (number, record) in Parts(wid, worldnum))
        {
            PreferencesFactory.SetInt(Level(number, "Watched"), 1);
            SetWorldIsU(worldnum, true);
            if (record.Int("scoretarget") < 1 || IsChallenge(record))
                continue;
            PreferencesFactory.SetInt(Level(number, "HS"), 1);
            PreferencesFactory.SetInt(Level(number, "SW"), AllStars);
            PreferencesFactory.SetInt(Level(number, "IsU"), 1);
            PreferencesFactory.SetInt(World(worldnum, "Watched"), 1);
        }
    }

    private static string World(int number, string what) => $"{CurrentPackage.Prefix}W{number}.{what}";
    private static string Level(int number, string what) => $"{CurrentPackage.Prefix}L{number}.{what}";

    private static int Course => HomeCourseDataManger.Instance.curr_class_type;

    /// <summary>Which parts the page shows; in classes and planned courses always the exercises.</summary>
    private static LevelAbType Shown =>
        Course == CourseType.Class || CourseType.IsPlanned(Course) ? LevelAbType.Common : ToolKit.PartShowType;

    private static IEnumerable<(int Number, JsonData Record)> Parts(int wid, int worldnum, LevelAbType list) =>
        Parts(wid, worldnum).Where(part => IsChallenge(part.Record) == (list == LevelAbType.Monster));

    /// <summary>The parts of a lesson with their numbers in the course; none for an unknown lesson.</summary>
    private static IEnumerable<(int Number, JsonData Record)> Parts(int wid, int worldnum) =>
        (DataManager.Instance.GetworlddataById(wid)?.levelsData?.Items ?? [])
        .Select(record => (worldnum * 100 + record.Int("number") % 100, record));

    private static bool IsChallenge(JsonData part) => part.Int("leveltype") == (int)BelongToScollView.Monster;
}
