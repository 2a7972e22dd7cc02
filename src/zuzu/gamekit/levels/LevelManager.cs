using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Runs one part of a lesson in its scene: counts its time and its mistakes, ends it, and opens the settlement.</summary>
public partial class LevelManager : Singleton<LevelManager>
{
    /// <summary>The part begins with the scene.</summary>
    public bool AutoStart;

    /// <summary>Seconds until the settlement when the manager ends the part by itself.</summary>
    public float ShowGameOverDialogDelay;

    public DateTime StartTime { get; set; }

    /// <summary>For scripts alone.</summary>
    public DateTime PlayedTime { get; set; }
    public DateTime PauseTime { get; set; }

    /// <summary>The stars that the part had when it began.</summary>
    public int StartStarsWon { get; set; }

    /// <summary>Seconds since the beginning, and those of them in which it was the child's turn.</summary>
    public double SecondsRunning { get; set; }
    public double SecondsPlay { get; set; }

    /// <summary>It is the child's turn: nothing is explained or shown just now.</summary>
    public bool IsPlaying { get; set; }

    public bool IsLevelStarted { get; set; }
    public bool IsLevelFinished { get; set; }
    public bool IsLevelPaused { get; set; }
    public bool IsLevelRunning => IsLevelStarted && !IsLevelFinished && !IsLevelPaused;

    /// <summary>The part that is played; none in a lesson that is only tried out.</summary>
    public Level? Level => GameManager.Instance?.Levels.Selected;

    private string LevelNumber => Level!.number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Makes ready for a run.</summary>
    public void Reset()
    {
        IsLevelStarted = IsLevelFinished = false;
        if (Level is not { } part)
            return;
        part.Coins = part.Score = 0;
        StartStarsWon = part.StarsWon;
    }

    public void StartLevel()
    {
        if (Level is not { } part)
            return;
        U.Log("startLevel" + part.number);
        ToolKit.UM_Event("startLevel", LevelNumber);
        StartTime = Clock.Now.DateTime;
        wrongAnswers.Clear();
        LostPoint = 0;
        StartStarsWon = part.StarsWon;
        SecondsRunning = SecondsPlay = 0;
        IsLevelStarted = IsPlaying = true;
        GameManager.SafeQueueMessage(new LevelStartedMessage(part));
    }

    public void LevelStarted() => StartLevel();

    /// <summary>Begins the part anew, whatever its name says; scenes are bound to it.</summary>
    public void LevelFinished() => StartLevel();

    public void EndLevel(bool won)
    {
        var part = Level!;
        U.Log("endLevel" + part.number);
        ToolKit.UM_Event("endLevel", part.name);
        IsLevelFinished = true;
        var best = Math.Min(part.TimeBest, SecondsPlay);
        part.TimeBest = (float)(best == 0 ? SecondsRunning : Math.Min(best, SecondsRunning));
        GameManager.Instance!.TimesLevelsPlayed++;
        GameManager.Instance.TimesPlayedForRatingPrompt++;
        GameManager.SafeQueueMessage(new LevelEndedMessage(part, won));
    }

    /// <summary>The exercise is over. Only the first call counts.</summary>
    public void GameOver(bool isWon, float showDialogDelay)
    {
        if (!IsLevelRunning)
            return;
        EndLevel(isWon);
        U.Log("这里进行课程结算");
        Engine.Start(ShowGameOverDialog(isWon, showDialogDelay), this);
    }

    public static IEnumerator<Wait> ShowGameOverDialog(bool isWon, float delay)
    {
        yield return Wait.Seconds(delay);
        Zuzu.GameOver.Instance?.Show(isWon);
    }

    /// <summary>Slows the game down, or stops it, until <see cref="ResumeLevel"/>; with a dialog, until that is gone.</summary>
    public void PauseLevel(bool showPauseDialog = true, float timeScale = 0)
    {
        if (IsLevelPaused)
            return;
        IsLevelPaused = true;
        Clock.Hold(this, timeScale);
        GameManager.SafeQueueMessage(new LevelPausedMessage(Level!));
        if (showPauseDialog)
            ShowTip.Instance.ShowPanelMessage("休息一下，再接着学吧！", null, "暂停", "继续").WhenGone(ResumeLevel);
    }

    public void ResumeLevel()
    {
        if (!IsLevelPaused)
            return;
        IsLevelPaused = false;
        Clock.Release(this);
        GameManager.SafeQueueMessage(new LevelResumedMessage(Level!));
    }

    protected override void GameSetup()
    {
        base.GameSetup();
        Reset();
    }

    protected override void OnFirstFrame()
    {
        if (AutoStart)
            StartLevel();
    }

    protected override void OnFrame()
    {
        if (!IsLevelRunning)
            return;
        SecondsRunning += Clock.Step;
        if (IsPlaying)
            SecondsPlay += Clock.Step;
        if (IsLost())
            GameOver(isWon: false, ShowGameOverDialogDelay);
        else if (IsWon())
            GameOver(isWon: true, ShowGameOverDialogDelay);
    }
}
