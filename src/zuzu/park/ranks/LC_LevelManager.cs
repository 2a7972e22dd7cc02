namespace Zuzu;

/// <summary>The ranks of the park, and the rules by which stars lead up and down.</summary>
public sealed partial class LC_LevelManager : SingleFrameworkWithTemplate<LC_LevelManager>
{
    /// <summary>The rules of <see cref="LC_LevelConfig.upType"/>.</summary>
    private const int KeepsStars = 0, LosesStars = 1, LosesRank = 2;

    /// <summary>The room that belongs to no rank.</summary>
    private const int HundredRoom = 5;

    private static readonly string[] bigLevelName = ["速算小白", "速算学童", "速算达人", "速算魔法师", "速算王者"];

    /// <summary>The name of the text that holds the table.</summary>
    public string levelConfigText = "";

    public LC_LevelManager()
    {
    }

    public LC_LevelManager(List<LC_LevelConfig> rows) => LevelConfig = rows;

    public List<LC_LevelConfig> LevelConfig { get; private set; } = [];

    public int LastBigLevel => LevelConfig[^1].big_level;

    public override void Init() => Init(ParkTable.Read<LC_LevelConfig>(levelConfigText));

    public void Init(List<LC_LevelConfig> rows)
    {
        Object.KeepAcrossScenes();
        LevelConfig = rows;
    }

    /// <summary>The nearest level that the table has.</summary>
    public int Clamp(int level) => Math.Clamp(level, 0, LevelConfig.Count - 1);

    public LC_LevelConfig RowOf(int level) => LevelConfig[Clamp(level)];

    public bool IsLastLevel(int level) => level == LevelConfig.Count - 1;

    public bool IsLastBigLevel(int bigLevel) => bigLevel == LastBigLevel;

    /// <summary>The first level of a big one; -1 when it has none.</summary>
    public int GetBigLevelIsLevel(int bigLevel) => LevelConfig.FindIndex(row => row.big_level == bigLevel);

    public string GetBigLevelName(int bigLevel) => bigLevelName[bigLevel];

    public string GetBigLevelRoomName(int bigLevel) =>
        bigLevel == HundredRoom ? "100以内加减法" : LevelConfig.Find(row => row.big_level == bigLevel)?.enter_room_name ?? "Error";

    /// <summary>Counts a win or a loss on a badge.</summary>
    public void CountStar(Count_Type type, LC_LevelItem badge)
    {
        var (level, stars) = After(type, badge.Level, badge.starCount);
        badge.SetLevel(level, stars);
    }

    /// <summary>Counts a win or a loss in a record.</summary>
    public void CalculateStar(Count_Type type, LC_LevelData record) =>
        (record.Level, record.starCount) = After(type, record.Level, record.starCount);

    private (int Level, int Stars) After(Count_Type type, int level, int stars) => (type, RowOf(level).upType) switch
    {
        (Count_Type.Add, LosesStars or LosesRank) when IsLastLevel(level) => (level, stars + 1),
        (Count_Type.Add, KeepsStars or LosesStars or LosesRank) =>
            stars + 1 < RowOf(level).star ? (level, stars + 1) : (Clamp(level + 1), 0),
        (Count_Type.Minus, LosesRank) when stars <= 0 && level > 0 => (level - 1, RowOf(level - 1).star - 1),
        (Count_Type.Minus, LosesStars or LosesRank) => (level, Math.Max(0, stars - 1)),
        _ => (level, stars),
    };
}
