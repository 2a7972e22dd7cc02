using Stage;

namespace Zuzu;

/// <content>Tells the game kit what the course is made of, and opens lessons.</content>
public partial class DataManager
{
    /// <summary>What <see cref="InitGameData"/> opens: a lesson, a door of the monster house, or a list of parts.</summary>
    public const int OpensLesson = 0, OpensDoor = 1, OpensParts = 2;

    /// <summary>The lesson that is open: its number, its record and those of its parts.</summary>
    public int curr_worldnum;
    public JsonData? currworlddata;
    public JsonData? curralllevel;

    /// <summary>The lessons of the whole course by number, and the parts of each; made by <see cref="GetWorldsCount"/>.</summary>
    public Dictionary<int, JsonData> allworlds { get; } = [];
    public Dictionary<int, JsonData> allLevels { get; } = [];

    /// <summary>The lessons of a course of the newer kind, in order.</summary>
    public List<int> WorldIds { get; } = [];

    /// <summary>One package for each study stage.</summary>
    public int GetPlayersCount() => 3;

    /// <summary>Gathers the lessons of the whole course; how many there are.</summary>
    public int GetWorldsCount()
    {
        allworlds.Clear();
        allLevels.Clear();
        foreach (var (place, world) in WorldsOfCourse().Index())
        {
            if (world == null)
            {
                Log.Error($"lesson {place + 1} of the course is not among the lessons");
                continue;
            }
            allworlds[place + 1] = world.worldData;
            if (world.levelsData is { } parts)
                allLevels[place + 1] = parts;
        }
        return allworlds.Count;
    }

    public int GetLevelsCount(int worldnum) => allLevels.TryGetValue(worldnum, out var parts) ? parts.Count : 100;

    /// <summary>Fills a lesson or a part from the whole course.</summary>
    public void InitialiseTeledataObjectValues<T>(ref T item, int num) where T : GameItem
    {
        if (item is CustomWorld world && allworlds.TryGetValue(num, out var record))
            Fill(world, record);
        else if (item is CustomLevel part)
            Fill(part, allLevels.GetValueOrDefault(num / 100));
    }

    /// <summary>Fills a lesson or a part from the lesson that is open.</summary>
    public void InitialiseOneObjectValues<T>(ref T item, int num) where T : GameItem
    {
        if (item is CustomWorld world && currworlddata is { } record)
            Fill(world, record);
        else if (item is CustomLevel part)
            Fill(part, curralllevel);
    }

    /// <summary>Opens a lesson: at its list of parts, or at the part that is due.</summary>
    /// <param name="worldnum">Its number in the course.</param>
    /// <param name="worldInfo">What the server says about it.</param>
    /// <param name="classId">The course package.</param>
    /// <param name="isComplete">The child may choose among its parts.</param>
    /// <param name="classtype">As <see cref="OpensLesson"/>.</param>
    public void InitGameData(int worldnum, WorldInfo worldInfo, int classId, bool isComplete, int classtype)
    {
        var courseType = HomeCourseDataManger.Instance.curr_class_type;
        Global.userInfo.CurrentClassId = classId;
        Global.userInfo.CurrentClassType = courseType;
        curr_worldnum = worldnum;
        currworlddata = worldInfo.worldData;
        curralllevel = worldInfo.levelsData;

        var game = GameManager.Instance!;
        game.InitWorldAndLevel();
        PreferencesFactory.Save();
        if (isComplete || (courseType != CourseType.OldPackage && classtype is < -2 or > 1))
            GameManager.LoadSceneWithTransitions("MainParts");
        else if (game.Worlds.Selected?.FirstDue(part => IsShown(part, courseType)) is { } due)
            GameHelper.OpenPart(due);
        else
            DoubtWorlds();
    }

    /// <summary>The place of a lesson among those that have challenges, from 1; -1 for an unknown lesson.</summary>
    public int GetMonsterIndex(int worldnum)
    {
        var worlds = GameManager.Instance!.Worlds;
        var place = worlds.GetItemIndex(worldnum);
        return place < 0 ? -1 : worlds.Items.Take(place).Count(static world => world.HaveMonster()) + 1;
    }

    /// <summary>The number that is shown for a lesson: older courses begin anew for their second half.</summary>
    public int GetMainIndex(int worldnum)
    {
        var course = HomeCourseDataManger.Instance;
        if (course.curr_class_type != CourseType.OldPackage)
            return worldnum;
        return course.curr_price_id switch
        {
            PriceId.FirstGrade => worldnum > 45 ? worldnum - 45 : worldnum,
            PriceId.Preschool => worldnum,
            PriceId.SecondGrade => worldnum > 46 ? worldnum - 46 : worldnum,
            _ => -1,
        };
    }

    private IEnumerable<WorldInfo?> WorldsOfCourse()
    {
        if (Global.userInfo.CurrentClassType != CourseType.OldPackage)
            return WorldIds.Select(GetworlddataById);
        var book = ToolKit.GetBookId(HomeCourseDataManger.Instance.CurrentStage);
        var count = book switch { PriceId.FirstGrade => 94, PriceId.SecondGrade => 96, _ => 49 };
        return Enumerable.Range(1, count).Select(number => GetWordInfoByKey_Full($"{book}_{number}"));
    }

    private static void Fill(CustomWorld world, JsonData record)
    {
        world.UnlockWithCoins = true;
        RecordFiller.Fill(world, record, except: "number");
    }

    /// <summary>A part goes by its place in the lesson, whatever hundreds the server counts it under.</summary>
    private static void Fill(CustomLevel part, JsonData? records)
    {
        if (records == null)
            Log.Error($"lesson {part.number / 100} has no parts");
        foreach (var record in records?.Items ?? [])
            if (record.Int("number") % 100 == part.number % 100)
                RecordFiller.Fill(part, record, except: "number");
    }

    /// <summary>The part belongs to the list that the child comes from: lessons or challenges.</summary>
    private static bool IsShown(Level part, int courseType) => ToolKit.PartShowType == LevelAbType.Common
        ? !part.ismonster
        : part.ismonster || courseType != CourseType.OldPackage;
}
