/*
 * Holds a package's progress in properties that CustomInitialisation fills from the settings and
 * UpdatePreferences writes back. Setting a property stores nothing by itself, so UpdatePreferences
 * has to follow a change that should last. Lives and health sit in counters instead; their changes
 * arrive in the two counter overrides and leave as messages. Messages about the name, the win and
 * the counters go out only once IsInitialised is true.
 */
namespace Zuzu;

/// <summary>One course package of the child: what it has reached in the package as a whole.</summary>
public class Player : GameItem
{
    /// <summary>
    /// Null until CustomInitialisation fetches them; Lives and Health throw when used before that.
    /// </summary>
    private Counter? lives;
    private Counter? health;

    /// <summary>The furthest lesson and part.</summary>
    public int MaximumWorld { get; set; }
    public int MaximumLevel { get; set; }

    /// <summary>The gifts of finished challenges: "TB_11," for that of lesson 11.</summary>
    public string GiftSum { get; set; } = "";

    /// <summary>The cards of finished lessons: "KP_11," for that of lesson 11.</summary>
    public string CardSum { get; set; } = "";

    public int StarSum { get; set; }

    /// <summary>What the mascot has got.</summary>
    public int ZuzuScore { get; set; }

    /// <summary>The lesson and the part chosen last.</summary>
    public int SelectedWorld { get; set; }
    public int SelectedLevel { get; set; }

    public int lastMonsterWorld { get; set; }
    public string LastIntoLevelNumber { get; set; } = "";

    public override string IdentifierBase => "Player";
    public override string IdentifierBasePrefs => "P";

    public string? CustomName
    {
        get;
        set
        {
            var before = field;
            field = value;
            // The new value is already in place here, so the property and the message agree;
            // setting the same name again sends nothing.
            if (IsInitialised && value != before)
                Send(new CustomNameChangedMessage(value, before));
        }
    }

    public bool IsGameWon
    {
        get;
        set
        {
            // Compared before the field is overwritten: only the step from false to true counts,
            // not a repeated true.
            var isNew = value && !field;
            field = value;
            if (IsInitialised && isNew)
                Send(new GameWonMessage());
        }
    }

    public int Lives { get => lives!.IntAmount; set => lives!.IntAmount = value; }
    public float Health { get => health!.FloatAmount; set => health!.FloatAmount = value; }

    public override List<CounterConfiguration>? GetCounterConfiguration() => GameConfiguration?.PlayerCounterConfiguration;

    /// <summary>Reads the package; again when newer values have come from another device.</summary>
    public override void CustomInitialisation()
    {
        // Must come first, or it would wipe what is read below. It also clears IsGameWon, so a
        // stored win counts as new, and a repeated reading sends GameWonMessage again.
        Reset();
        if (IsInitialised)
            ReadCounters();
        (lives, health) = (GetCounter("Lives"), GetCounter("Health"));
        // Reset leaves the name alone, so the current one serves as the default. An empty text
        // becomes null, which keeps "no name" a single value.
        CustomName = GetSettingString("CustomName", CustomName ?? "") is { Length: > 0 } name ? name : null;
        IsGameWon = GetSettingBool("IsGameWon");
        MaximumWorld = GetSettingInt("MaximumWorld");
        GiftSum = GetSettingString("GiftSum");
        CardSum = GetSettingString("CardSum");
        StarSum = GetSettingInt("StarSum");
        // Falls back on the present value, which Reset has not touched; the numbers around it give
        // no default of their own.
        ZuzuScore = GetSettingInt("ZuzuScore", ZuzuScore);
        // The key is "MaxLevel", unlike the property's name; UpdatePreferences has to use the same
        // one, or the furthest part is not found again.
        MaximumLevel = GetSettingInt("MaxLevel");
        SelectedWorld = GetSettingInt("SelectedWorld");
        SelectedLevel = GetSettingInt("SelectedLevel");
        LastIntoLevelNumber = GetSettingString("LastIntoLevelNumber");
        lastMonsterWorld = GetSettingInt("lastMonsterWorld");
    }

    /// <summary>
    /// Mirrors CustomInitialisation key by key: a new property needs a line in both, and one in
    /// Reset if it should begin anew.
    /// </summary>
    public override void UpdatePreferences()
    {
        SetSetting("CustomName", CustomName);
        SetSetting("IsGameWon", IsGameWon);
        SetSetting("MaximumWorld", MaximumWorld);
        SetSetting("GiftSum", GiftSum);
        SetSetting("CardSum", CardSum);
        SetSetting("StarSum", StarSum);
        SetSetting("MaxLevel", MaximumLevel);
        SetSetting("SelectedWorld", SelectedWorld);
        SetSetting("SelectedLevel", SelectedLevel);
        SetSetting("ZuzuScore", ZuzuScore);
        SetSetting("LastIntoLevelNumber", LastIntoLevelNumber);
        SetSetting("lastMonsterWorld", lastMonsterWorld);
        base.UpdatePreferences();
    }

    /// <summary>Begins the package anew; the mascot keeps what it has.</summary>
    public virtual void Reset()
    {
        // Changes memory only; the stored values stay until UpdatePreferences runs. The counters
        // and CustomName are not touched.
        MaximumWorld = MaximumLevel = SelectedWorld = SelectedLevel = StarSum = lastMonsterWorld = 0;
        GiftSum = CardSum = LastIntoLevelNumber = "";
        IsGameWon = false;
    }

    /// <summary>Gives the mascot what the child has scored since; how much that was.</summary>
    public int AddZuzuScore()
    {
        // Works on the game's current player, which may be another object than this one, and
        // throws when there is none.
        var player = GameManager.Instance!.Player!;
        // Taken before the score is cleared. With a score of 30 and a ZuzuScore of 100, the player
        // ends at 0 and 130 and 30 is returned; a second call at once returns 0.
        var points = player.Score;
        player.Score = 0;
        player.ZuzuScore += points;
        player.UpdatePreferences();
        return points;
    }

    public override void CounterIntAmountChanged(Counter counter, int oldAmount)
    {
        // Compares with the very counters fetched in CustomInitialisation; other counters send
        // nothing here and only go on to the base class.
        if (IsInitialised && counter == lives)
            Send(new LivesChangedMessage(counter.IntAmount, oldAmount));
        else if (IsInitialised && counter == health)
            Send(new HealthChangedMessage(counter.IntAmount, oldAmount));
        base.CounterIntAmountChanged(counter, oldAmount);
    }

    public override void CounterFloatAmountChanged(Counter counter, float oldAmount)
    {
        if (IsInitialised)
            Send(new HealthChangedMessage(counter.FloatAmount, oldAmount));
        base.CounterFloatAmountChanged(counter, oldAmount);
    }

    public override void SendScoreChangedMessage(int newScore, int oldScore) =>
        Send(new PlayerScoreChangedMessage(this, newScore, oldScore));

    public override void SendHighScoreChangedMessage(int newHighScore, int oldHighScore) =>
        Send(new PlayerHighScoreChangedMessage(this, newHighScore, oldHighScore));

    public override void SendCoinsChangedMessage(int newCoins, int oldCoins) =>
        Send(new PlayerCoinsChangedMessage(this, newCoins, oldCoins));
}
