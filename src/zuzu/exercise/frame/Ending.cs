namespace Zuzu;

/// <summary>What follows the last task of an exercise.</summary>
internal static class Ending
{
    /// <summary>The settlement; where no lesson runs there is nothing to settle, and the mascot cheers instead.</summary>
    public static void Won()
    {
        if (LevelManager.Instance is { Level: not null } run)
            run.GameOver(isWon: true, 0);
        else
            UIMenuControl.Inst?.PlayZuzuGoodJob(isGameOver: true, null, isContinueTimeLine: false);
    }
}
