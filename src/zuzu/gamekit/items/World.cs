namespace Zuzu;

/// <summary>One lesson of the course, with its parts and what the child did around them.</summary>
public class World : GameItem
{
    /// <summary>The parts; none before the lesson is opened.</summary>
    public LevelGameItemManager? Levels { get; set; }

    /// <summary>Energy for sharing the report of the lesson.</summary>
    public int ShareScore;

    /// <summary>1: its challenges are open.</summary>
    public int MonsterUnlocked;

    private int timeBestScore;
    private int _continueLevel;

    public override string IdentifierBase => "World";
    public override string IdentifierBasePrefs => "W";

    /// <summary>The lesson was finished; that stays so.</summary>
    public bool Completed { get => GetSettingBool("Completed"); set => SetSetting("Completed", value); }

    /// <summary>When the child last did better in a part than ever before, in Unix seconds: the school may hear of it days later.</summary>
    public int SolvedAt { get => GetSettingInt("At"); set => SetSetting("At", value); }

    /// <summary>The part to go on with, -1 for none. Stored with <see cref="UpdatePreferences"/>.</summary>
    public int ContinueLevel { get => GetSettingInt("ContinueLevel", -1); set => _continueLevel = value; }

    /// <summary>What the child got for being quick. Stored with <see cref="UpdatePreferences"/>.</summary>
    public int TimeBestScore { get => GetSettingInt("TBS"); set => timeBestScore = value; }

    public int Review { get => GetSettingInt("Rev"); set => SetSetting("Rev", value); }

    /// <summary>Energy for explaining the lesson, and for its book.</summary>
    public int ImTeacherEnergy { get => GetSettingInt("IT"); set => SetSetting("IT", value); }
    public int LearnBookEnergy { get => GetSettingInt("LB"); set => SetSetting("LB", value); }

    /// <summary>The report of the lesson was shared; that stays so.</summary>
    public bool ReportShare { get => GetSettingBool("RSe"); set => SetSetting("RSe", value); }

    /// <summary>The child's explanation, and the photo of its book.</summary>
    public string MyVoice { get => GetSettingString("Imv"); set => SetSetting("Imv", value, ""); }
    public string MyLearnBookImg { get => GetSettingString("lbi"); set => SetSetting("lbi", value, ""); }

    private IEnumerable<Level> Parts => Levels ?? Enumerable.Empty<Level>();
    private IEnumerable<Level> Ordinary => Parts.Where(static part => !part.ismonster);
    private IEnumerable<Level> Challenges => Parts.Where(static part => part.ismonster);

    public int LevelStarCountTotal() => Parts.Sum(static part => part.StarsWonCount);
    public int LevelScoreCountTotal() => Ordinary.Sum(static part => part.HighScore);
    public int LevelScoreTargetCountTotal() => Ordinary.Sum(static part => part.scoretarget);
    public int LevelMonsterScoreCountTotal() => Challenges.Sum(static part => part.HighScore);
    public int LevelMonsterScoreTargetCountTotal() => Challenges.Sum(static part => part.scoretarget);
    public bool HaveMonster() => Challenges.Any();
    internal bool HasMonsterToBeat => Challenges.OfType<CustomLevel>().Any(static part => !part.IsDone);
    public float LevelTimeTargetTotal() => Ordinary.Sum(static part => part.TimeTarget);
    public float LevelTimeMaxTargetTotal() => Ordinary.Sum(static part => part.TimeMaxTarget);

    /// <summary>The best times together; 0 while a part that is timed has none.</summary>
    public float LevelBestTimeTotal() =>
        Ordinary.Any(static part => part.TimeTarget > 0 && part.TimeBest == 0) ? 0 : Ordinary.Sum(static part => part.TimeBest);

    /// <summary>The first part of a sort that was never opened or not solved yet; when none is due, the first of all.</summary>
    public CustomLevel? FirstDue(Func<Level, bool> sort) =>
        Parts.OfType<CustomLevel>().FirstOrDefault(part => sort(part) && part.IsDue)
        ?? Parts.OfType<CustomLevel>().FirstOrDefault();

    public override List<CounterConfiguration>? GetCounterConfiguration() => GameConfiguration?.WorldCounterConfiguration;

    public override void CustomInitialisation()
    {
        _continueLevel = ContinueLevel;
        timeBestScore = TimeBestScore;
    }

    public override void UpdatePreferences()
    {
        SetSetting("ContinueLevel", _continueLevel);
        SetSetting("TBS", timeBestScore);
        base.UpdatePreferences();
    }
}
