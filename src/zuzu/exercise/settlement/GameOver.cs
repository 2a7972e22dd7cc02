using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The end of a part: it counts points and stars, keeps them, shows them, and leads on.</summary>
public sealed class GameOver : Singleton<GameOver>
{
    public string LocalisationBase = "GameOver";
    public CopyType UpdatePlayerScore = CopyType.OnWin;
    public CopyType UpdatePlayerCoins = CopyType.None;

    [Child("Dialog/AchievementText")] private Label achievement = null!;
    [Child("Dialog/Stars")] private SceneObject stars = null!;
    [Child("Dialog/Time/TimeResult")] private Label time = null!;
    [Child("Dialog/Score/ScoreResult")] private Label score = null!;

    /// <summary>The part has never brought so much: by <see cref="scoreDifferenceValue"/>.</summary>
    public bool ShowEnergy { get; private set; }

    /// <summary>New stars were won.</summary>
    public bool ShowFinish { get; private set; }

    public int scoreDifferenceValue { get; private set; }

    private static LevelManager Run => LevelManager.Instance!;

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

    /// <summary>The stars won in this run, as bits.</summary>
    public static int GetNewStarsWon() =>
        LevelManager.Instance is { Level: { } part } run ? part.StarsWon & ~run.StartStarsWon : 0;

    /// <summary>Goes on to the next part, or to the end of the lesson.</summary>
    public static void Continue() => ToolKit.nextSceneWithLevelComplete(true, false);

    /// <summary>Settles the part that has just ended.</summary>
    public void Show(bool isWon)
    {
        var part = Run.Level!;
        U.Log($"{(int)Run.SecondsRunning}  游戏时间...");
        U.Log($"{(int)Run.SecondsPlay}  游戏时间...");
        var points = Points(part.scoretarget, Run.SecondsPlay, part.TimeTarget, Run.LostPoint);
        part.AddPoints(points);
        Reward(part, GameManager.Instance!.Player!, isWon);
        foreach (var (place, target) in new[] { part.Star1Target, part.Star2Target, part.Star3Target, part.Star4Target, part.Star5Target }.Index())
            if (points >= target)
                part.StarWon(place + 1, true);
        ShowFinish = GetNewStarsWon() > 0;
        part.UpdatePreferences();
        PreferencesFactory.Save();
        ShowResults(part);
        GameOverAnimCtrl.Instance.LoadAnimOnGameOver(ShowEnergy, ShowFinish, scoreDifferenceValue);
    }

    /// <summary>The child gets what this part brought more than ever before.</summary>
    private void Reward(Level part, Player player, bool isWon)
    {
        ShowEnergy = Counts(UpdatePlayerScore, isWon) && part.HighScore > part.OldHighScore;
        if (ShowEnergy)
        {
            scoreDifferenceValue = part.HighScore - part.OldHighScore;
            player.AddPoints(scoreDifferenceValue);
        }
        if (Counts(UpdatePlayerCoins, isWon))
            player.AddCoins(part.Coins);
        player.UpdatePreferences();
    }

    private void ShowResults(Level part)
    {
        achievement.Text = Text("Achievement", part.Score, part.name);
        var played = Clock.Now.DateTime - Run.StartTime;
        time.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)played.TotalMinutes:00}.{played.Seconds:00}");
        score.Text = Text("ScoreResult", part.Score) + (part.HighScore > part.OldHighScore ? "\n" + Text("NewHighScore") : "");

        // the first star is won as a whole, the others by halves
        ShowStar("Star1", part.IsStarWon(1), part.IsStarWon(1));
        ShowStar("Star2", part.IsStarWon(2), part.IsStarWon(3));
        ShowStar("Star3", part.IsStarWon(4), part.IsStarWon(5));
    }

    private void ShowStar(string star, bool half, bool whole)
    {
        stars.Find($"{star}/NotWon")!.Visible = !half;
        stars.Find($"{star}/HalfWon")!.Visible = half && !whole;
        stars.Find($"{star}/Won")!.Visible = whole;
    }

    private string Text(string key, params object?[] parameters) =>
        Localisation.FormatText($"{LocalisationBase}.{key}", parameters) ?? $"{LocalisationBase}.{key}";

    private static bool Counts(CopyType when, bool isWon) => when == CopyType.Always || when == CopyType.OnWin && isWon;
}
