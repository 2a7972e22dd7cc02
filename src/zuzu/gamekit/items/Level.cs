namespace Zuzu;

/// <summary>One part of a lesson, played in a scene of its own.</summary>
public class Level : GameItem
{
    /// <summary>A <see cref="BelongToScollView"/>.</summary>
    public int leveltype;

    public int StarTotalCount = 5;

    /// <summary>The points that the part asks for; below 1 it is only watched.</summary>
    public int scoretarget = 6;

    /// <summary>1: a point is lost at the seventh and the ninth wrong answer too.</summary>
    public int LostPoint7;
    public int LostPoint9;

    /// <summary>The points of the first star; the others are shares of <see cref="scoretarget"/>.</summary>
    public float Star1Target;

    /// <summary>Seconds that the part should take, and may take.</summary>
    public float TimeTarget = 10;
    public float TimeMaxTarget = 10;

    public int CoinTarget;

    private Counter? progress;

    public override string IdentifierBase => "Level";
    public override string IdentifierBasePrefs => "L";

    public bool ismonster => leveltype == (int)BelongToScollView.Monster;

    public float Star2Target => 0.35f * scoretarget;
    public float Star3Target => 0.5f * scoretarget;
    public float Star4Target => 0.67f * scoretarget;
    public float Star5Target => 0.85f * scoretarget;

    /// <summary>The stars that were won, a bit each.</summary>
    public int StarsWon
    {
        get;
        set
        {
            var before = field;
            field = value;
            if (IsInitialised && value != before)
                Send(new StarsWonMessage(this, value, before));
        }
    }

    /// <summary>How many stars were won; the first counts twice.</summary>
    public int StarsWonCount => Enumerable.Range(1, StarTotalCount).Sum(star => !IsStarWon(star) ? 0 : star == 1 ? 2 : 1);

    public float Progress { get => progress!.FloatAmount; set => progress!.FloatAmount = value; }
    public float ProgressBest => progress!.FloatAmountBest;

    /// <summary>The shortest time that the part took, in seconds; 0 before there is one.</summary>
    public float TimeBest { get; set; }

    public bool IsStarWon(int star) => (StarsWon & 1 << star - 1) != 0;

    public void StarWon(int star, bool isWon)
    {
        var bit = 1 << star - 1;
        StarsWon = isWon ? StarsWon | bit : StarsWon & ~bit;
    }

    public override List<CounterConfiguration>? GetCounterConfiguration() => GameConfiguration?.LevelCounterConfiguration;

    public override void CustomInitialisation()
    {
        progress = GetCounter("Progress");
        StarsWon = GetSettingInt("SW");
        TimeBest = GetSettingFloat("TimeBest");
    }

    public override void UpdatePreferences()
    {
        base.UpdatePreferences();
        SetSetting("SW", StarsWon);
        SetSettingFloat("TimeBest", TimeBest);
    }

    public override void SendScoreChangedMessage(int newScore, int oldScore) =>
        Send(new LevelScoreChangedMessage(this, newScore, oldScore));

    public override void SendHighScoreChangedMessage(int newHighScore, int oldHighScore) =>
        Send(new LevelHighScoreChangedMessage(this, newHighScore, oldHighScore));

    public override void SendCoinsChangedMessage(int newCoins, int oldCoins) =>
        Send(new LevelCoinsChangedMessage(this, newCoins, oldCoins));
}
