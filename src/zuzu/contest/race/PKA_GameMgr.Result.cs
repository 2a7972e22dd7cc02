namespace Zuzu;

// The way out of the race: to the result panel of whoever started it.
public sealed partial class PKA_GameMgr
{
    public const string SceneName = "Game_Parkour_PK";

    /// <summary>The child's record as it was handed over; null until then.</summary>
    public PK_Date? Result { get; private set; }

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
