namespace Zuzu;

/// <content>Which doors there are, and which of them open. A lesson that the app has no record of gets none.</content>
public sealed partial class MonsterPager
{
    /// <summary>This share of a lesson's energy, won in its challenges, keeps its door open.</summary>
    private const float Enough = 0.8f;

    public MonsterInfo[] monsterInfos = [];

    public static bool MonsterWorldIsUnlock_Time(int worldNumber) => Course.IsTimeOpen(worldNumber);

    /// <summary>In an older package the doors lead to the challenges within its lessons.</summary>
    public static MonsterInfo[] InitMonsterData()
    {
        var doors = new List<MonsterInfo>();
        MonsterInfo? before = null;
        foreach (var number in JsonData.NumbersIn(Course.curr_lessons_info?.Text("gsw_order").Replace("M", "") ?? ""))
        {
            if (DataManager.Instance.GetWordInfoByKey_Full($"{Course.curr_price_id}_{number}") is not { } lesson)
                continue;
            var door = DoorTo(lesson, number);
            var target = PartsOf(lesson, BelongToScollView.Common).Sum(static part => part.Int("scoretarget"));
            door.isUnlock = doors.Count == 0 || before!.IsWon
                || (float)WorldDataTool.GetLeveHSSum(door.WorldId, door.worldNumber) / target >= Enough;
            if (PartsOf(lesson, BelongToScollView.Monster).Any())
                doors.Add(door);
            before = door;
        }
        return [.. doors];
    }

    /// <summary>In all other courses the challenges are lessons of their own, numbered behind the main line.</summary>
    public static MonsterInfo[] InitMonsterData_xitong()
    {
        if (Course.curr_lessons_info is not { } course)
            return [];
        var doors = new List<MonsterInfo>();
        foreach (var (place, id) in course.Numbers("gsw_order").Index())
        {
            if (DataManager.Instance.GetworlddataById(id) is not { } lesson)
                continue;
            var door = DoorTo(lesson, course.Numbers("zx_order").Count + place + 1);
            door.isUnlock = MonsterWorldIsUnlock_Time(door.worldNumber) && doors is [] or [.., { IsWon: true }];
            doors.Add(door);
        }
        return [.. doors];
    }

    private static MonsterInfo DoorTo(WorldInfo lesson, int number) => new()
    {
        worldInfo = lesson,
        worldNumber = number,
        sceneName = lesson.levelsData?.Items.Order(new LevelCompare()).FirstOrDefault()?.Text("firstscenename") ?? "",
    };

    private static IEnumerable<JsonData> PartsOf(WorldInfo lesson, BelongToScollView list) =>
        (lesson.levelsData?.Items ?? []).Where(part => part.Int("leveltype") == (int)list);
}
