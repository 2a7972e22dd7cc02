using Stage;

namespace Zuzu;

/// <summary>The end of a part: it counts points and stars, keeps them, and leads on.</summary>
public sealed class GameOver : Singleton<GameOver>
{
    public CopyType UpdatePlayerScore = CopyType.OnWin;
    public CopyType UpdatePlayerCoins = CopyType.None;

    /// <summary>The part has never brought so much: by <see cref="scoreDifferenceValue"/>.</summary>
    public bool ShowEnergy { get; private set; }

    /// <summary>New stars were won.</summary>
    public bool ShowFinish { get; private set; }

    public int scoreDifferenceValue { get; private set; }

    /// <summary>Points of a run: the target, less what slowness and mistakes cost.</summary>
    /// <param name="target">What the part can bring.</param>
    /// <param name="secondsPlayed">Time in which it was the child's turn.</param>
    /// <param name="secondsGiven">Time that costs nothing; each half of it more costs a point, up to a sixth of the target.</param>
    /// <param name="lost">Points lost by mistakes.</param>
    public static int Points(int target, double secondsPlayed, double secondsGiven, int lost)
    {
        var overtime = (int)secondsPlayed - (int)secondsGiven;
        var most = Math.Max(1, target / 6);
        var half = (int)secondsGiven / 2;
        var slow = overtime <= 0 ? 0 : half == 0 ? most : Math.Min(most, (overtime + half - 1) / half);
        return target - slow - lost;
    }

    /// <summary>Settles the part that has just ended.</summary>
    public void Show(bool isWon)
    {
        var run = LevelManager.Instance!;
        var part = run.Level!;
        var player = GameManager.Instance!.Player!;
        var points = Points(part.scoretarget, run.SecondsPlay, part.TimeTarget, run.LostPoint);
        part.AddPoints(points);

        ShowEnergy = Counts(UpdatePlayerScore, isWon) && part.HighScore > part.OldHighScore;
        if (ShowEnergy)
        {
            scoreDifferenceValue = part.HighScore - part.OldHighScore;
            player.AddPoints(scoreDifferenceValue);
        }
        if (Counts(UpdatePlayerCoins, isWon))
            player.AddCoins(part.Coins);
        foreach (var (place, target) in new[] { part.Star1Target, part.Star2Target, part.Star3Target, part.Star4Target, part.Star5Target }.Index())
            if (points >= target)
                part.StarWon(place + 1, true);
        ShowFinish = GetNewStarsWon() > 0;

        player.UpdatePreferences();
        part.UpdatePreferences();
        PreferencesFactory.Save();
        Continue();
    }

    /// <summary>The stars won in this run, as bits.</summary>
    public static int GetNewStarsWon() =>
        LevelManager.Instance is { Level: { } part } run ? part.StarsWon & ~run.StartStarsWon : 0;

    /// <summary>Goes on to the next part, or to the end of the lesson.</summary>
    public static void Continue() => ToolKit.nextSceneWithLevelComplete(true, false);

    private static bool Counts(CopyType when, bool isWon) => when == CopyType.Always || when == CopyType.OnWin && isWon;
}
