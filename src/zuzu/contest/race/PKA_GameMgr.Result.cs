namespace Zuzu;

// The way out of the race: to the result panel of whoever started it.
public sealed partial class PKA_GameMgr
{
    public const string SceneName = "Game_Parkour_PK";

    /// <summary>The child's record as it was handed over; null until then.</summary>
    public PK_Date? Result { get; private set; }

    /// <summary>
    /// The race is decided. The school hears of it now, because a family may close the app here; it counts a result once.
    /// </summary>
    public void ReportEnd()
    {
        if (isTest)
            return;
        var record = PKA_Race.Child!.pkDate.Copy() with { isComplete = true };
        if (PKA_GlobalData.Current_GameType == PK_GameType.Robo)
            LC_RaceComplete.Report(record);
        else
            LC_PKComplete.Report(record);
    }

    /// <summary>Shows the panel that posts the record and leaves the scene.</summary>
    private static void ShowResult(PK_Date record)
    {
        if (PKA_GlobalData.Current_GameType == PK_GameType.Robo)
            ShowSeasonResult(record);
        else
            ShowContestResult(record);
    }

    private static void ShowContestResult(PK_Date record) => LC_PKComplete.Instance.Init(record);

    private static void ShowSeasonResult(PK_Date record) => LC_RaceComplete.Instance.Init(record);

    /// <summary>Returns to the hall without a result.</summary>
    private static void GoBack() => LC_LevelManager.Instance.BackScene(null);
}
