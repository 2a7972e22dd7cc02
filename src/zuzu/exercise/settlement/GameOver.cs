using Stage;

namespace Zuzu;

/// <summary>The end of a part: it counts points and stars, keeps them, shows them, and leads on.</summary>
public sealed partial class GameOver : Singleton<GameOver>
{
    public CopyType UpdatePlayerScore = CopyType.OnWin;
    public CopyType UpdatePlayerCoins = CopyType.None;

    /// <summary>After so many parts people are asked for a rating; -1 for never.</summary>
    public int TimesPlayedBeforeRatingPrompt = -1;

    private double? _oldTimeScale;

    /// <summary>The game's time runs at <see cref="TimeScale"/> while the dialog is open.</summary>
    [Stored]
    public bool PauseWhenShown { get; set; }

    [Stored]
    public float TimeScale { get; set; } = 1;

    [Stored]
    public ResetTimeScaleType ResetTimeScale { get; set; } = ResetTimeScaleType.Close;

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
    public static void Continue()
    {
        Instance?.Close();
        ToolKit.nextSceneWithLevelComplete(isLevelComplete: true, toMonster: false);
    }

    /// <summary>Plays this part again.</summary>
    public void Retry()
    {
        Close();
        var (scene, prefix) = (Scenes.Active.Name, GameManager.GetIdentifierScene(""));
        GameManager.LoadSceneWithTransitions(scene.StartsWith(prefix, StringComparison.Ordinal) ? scene[prefix.Length..] : scene);
    }

    /// <summary>Results are not shared; a button of an older scene may still be bound to this.</summary>
    public static void FacebookShare()
    {
    }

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
        ShowResults(part);
        part.UpdatePreferences(); // from here on the record is an old one
        PreferencesFactory.Save();
        if (PauseWhenShown)
            (_oldTimeScale, Clock.Scale) = (Clock.Scale, TimeScale);
        if (GameManager.Instance.TimesPlayedForRatingPrompt == TimesPlayedBeforeRatingPrompt)
            OfferRating();
        GameOverAnimCtrl.Instance.LoadAnimOnGameOver(ShowEnergy, ShowFinish, scoreDifferenceValue);
    }

    protected override void GameDestroy()
    {
        if (ResetTimeScale != ResetTimeScaleType.None)
            GiveTimeBack();
    }

    private static void OfferRating()
    {
        if (ZuzuApp.Settings.AppStore is { } store)
            store.OfferRating();
        else
            U.Log("rating prompt: not available");
    }

    /// <summary>The child gets what this part brought more than ever before.</summary>
    private void Reward(Level part, Player player, bool isWon)
    {
        ShowEnergy = Counts(UpdatePlayerScore, isWon) && part.HighScore > part.OldHighScore;
        if (ShowEnergy)
        {
            scoreDifferenceValue = part.HighScore - part.OldHighScore;
            player.AddPoints(scoreDifferenceValue);
            GameManager.Instance!.Worlds.Selected?.SolvedAt = (int)NetTimeManager.Instance.UnixNow;
        }
        if (Counts(UpdatePlayerCoins, isWon))
            player.AddCoins(part.Coins);
        player.UpdatePreferences();
    }

    private void Close()
    {
        if (ResetTimeScale == ResetTimeScaleType.Close)
            GiveTimeBack();
    }

    /// <summary>A dialog that never opened has not touched the clock.</summary>
    private void GiveTimeBack() => (Clock.Scale, _oldTimeScale) = (_oldTimeScale ?? Clock.Scale, null);

    private static bool Counts(CopyType when, bool isWon) => when == CopyType.Always || when == CopyType.OnWin && isWon;
}
