namespace Zuzu;

/// <summary>What the whole app knows: the user, the settings, and the small facts that pages leave for one another.</summary>
public static partial class Global
{
    public static MainUserInfo userInfo = new();
    public static UserSetting setting = new();

    /// <summary>Proves to the server that this is the app. Never write it to a log.</summary>
    public static string apikey = ZuzuApp.Settings.ApiKey;

    public static string version = "3.02.2";
    public static string appName = "Pindle Zuzu";

    /// <summary>The file of the user's own preferences.</summary>
    public static string filePath = Path.Combine(ZuzuApp.Settings.DataFolder, UserFiles.Name);

    /// <summary>The channel that this build is given out through.</summary>
    public static string market = ZuzuApp.Settings.Market;

    /// <summary>The service that shares, which is also the one to tell of a parent's consent; null where there is none.</summary>
    public static ISharing? shareSDK => ZuzuApp.Settings.Sharing;
    public static ISharing? mobSDK => shareSDK;
    public static ShareService shareService { get; } = new();

    /// <summary>The screen is nearly square, as on a tablet.</summary>
    public static bool isPad;

    /// <summary>The screen is twice as long as high, or longer.</summary>
    public static bool isFullScene;

    // what a page is to do when it opens; it clears the wish
    public static bool isFastOpenPKRoom;
    public static bool IsFastOpenTea;
    public static bool isFastOpenIsland;
    public static bool FastOpenClassWorld;
    public static int FastOpenWorldIndex = -1;
    public static int SectionIndex;
    public static bool vavarAvurCanGetGift;

    /// <summary>Who invited the user to the park, from a link that opened the app.</summary>
    public static string InvieUid = "";

    /// <summary>The push notice or link that the home page has yet to follow.</summary>
    public static string push_open = "";

    /// <summary>A lesson was opened: its title is shown while it loads.</summary>
    public static bool needWorldNameBroadcast;

    /// <summary>The lesson whose content is missing or out of date; "0" for none.</summary>
    public static string DelWorldId = "0";

    /// <summary>The scene that runs is a lesson.</summary>
    public static bool isStudying = true;

    public static TimeLinePausedState timeLinePausedState;
    public static bool RestTimeSwitch;
    public static bool CanRest = true;

    /// <summary>The parts page was left last with a lesson of the main course.</summary>
    public static bool lastPartMenuSceneName;

    /// <summary>How often the home page started since the launch, or since a child was thrown out.</summary>
    public static int MianPageInitCount;

    public static bool IsFirstInMianPage = true;

    /// <summary>Where the app was before the home page: "LoadingPage" or "restPage".</summary>
    public static string isWeekPlanTipLastWorld = "";

    /// <summary>The user's energy that the mascot has not had yet.</summary>
    public static int shareScore;

    /// <summary>All of the user's energy.</summary>
    public static int totalScore;

    /// <summary>The mascot's energy.</summary>
    public static int zuzuScore;

    public static int weekPlanScore;

    /// <summary>The teacher of the study stage: 1, 2 or 3.</summary>
    public static int CurrTeaId = 1;

    public static string LoginType = "";
    public static int SDK_INT;

    // left for scripts
    public static bool LastClassIsCom;
    public static bool DebugMode;
    public static bool ShowBabyInfo;
    public static bool ShowGift_EndWorlds;
    public static bool ShowGift_EndSetting;
    public static bool ShopNedShowTip = true;
    public static bool isOpenWeekPlanRemain = true;
    public static Dictionary<string, bool> PagerNamesDic = [];
}
