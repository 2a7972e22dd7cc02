using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>What the child reads in the settlement: stars, time, coins and points.</content>
public sealed partial class GameOver
{
    public string LocalisationBase = "GameOver";
    public bool ShowStars = true;
    public bool ShowTime = true;
    public bool ShowCoins = true;
    public bool ShowScore = true;

    [Child("Dialog/AchievementText")] private Label achievement = null!;
    [Child("Dialog/Stars")] private SceneObject stars = null!;
    [Child("Dialog/Time/TimeResult")] private Label time = null!;
    [Child("Dialog/Coins/CoinsResult")] private Label coins = null!;
    [Child("Dialog/Score/ScoreResult")] private Label score = null!;
    [Child("Dialog/TargetCoins", Optional = true)] private Label? targetCoins = null;

    /// <summary>Shows a star that is won as a whole; a new one makes its own motion when the dialog opens.</summary>
    public static void StarWon(int starsWon, int newStarsWon, SceneObject star, int bitMask)
    {
        StarWon(starsWon, newStarsWon, star, bitMask, bitMask);
        star.Get<StoredMotion>()?.PlayOnShow = (newStarsWon & bitMask) != 0;
    }

    /// <summary>Shows a star that is won by halves.</summary>
    public static void StarWon(int starsWon, int newStarsWon, SceneObject star, int bitMask, int bitMask2)
    {
        var (half, whole) = ((starsWon & bitMask) != 0, (starsWon & bitMask2) != 0);
        star.Visible = true;
        star.Find("NotWon")!.Visible = !half;
        star.Find("HalfWon")?.Visible = half && !whole;
        star.Find("Won")!.Visible = whole;
    }

    /// <summary>Tells how many coins the next closed part still takes, if there is one.</summary>
    public void UpdateNeededCoins()
    {
        if (targetCoins == null || GameManager.Instance is not { Player: { } player } game)
            return;
        var needed = game.Levels.ExtraCoinsNeededToUnlock(player.Coins);
        if (needed < 0)
            targetCoins.Object.Visible = false;
        else
            targetCoins.Text = needed == 0 ? Text("TargetCoinsGot") : Text("TargetCoins", needed);
    }

    public bool PlayerCoinsChanged(BaseMessage message)
    {
        UpdateNeededCoins();
        return true;
    }

    protected override void OnShown() => GameManager.SafeAddListener<PlayerCoinsChangedMessage>(PlayerCoinsChanged);

    protected override void OnHidden() => GameManager.SafeRemoveListener<PlayerCoinsChangedMessage>(PlayerCoinsChanged);

    private static void ShowResult(Label result, bool isShow, string text)
    {
        result.Object.Parent!.Visible = isShow;
        result.Text = text;
    }

    private void ShowResults(Level part)
    {
        var played = Clock.Now.DateTime - Run.StartTime;
        var record = part.HighScore > part.OldHighScore ? "\n" + Text("NewHighScore") : "";
        achievement.Text = Text("Achievement", part.Score, part.name);
        ShowWonStars(part.StarsWon, GetNewStarsWon());
        ShowResult(time, ShowTime, string.Create(CultureInfo.InvariantCulture, $"{(int)played.TotalMinutes:00}.{played.Seconds:00}"));
        ShowResult(coins, ShowCoins, part.Coins.ToString(CultureInfo.InvariantCulture));
        ShowResult(score, ShowScore, Text("ScoreResult", part.Score) + record);
        UpdateNeededCoins();
    }

    private void ShowWonStars(int all, int fresh)
    {
        stars.Visible = ShowStars;
        ShowFinish = ShowStars && fresh > 0;
        StarWon(all, fresh, stars.Find("Star1")!, 1);
        StarWon(all, fresh, stars.Find("Star2")!, 2, 4);
        StarWon(all, fresh, stars.Find("Star3")!, 8, 16);
        stars.Find("StarWon")!.Visible = fresh != 0;
    }

    private string Text(string key, params object?[] parameters) =>
        Localisation.FormatText($"{LocalisationBase}.{key}", parameters) ?? $"{LocalisationBase}.{key}";
}
