using Stage;

namespace Zuzu;

/// <summary>The data hub: keeps the account's server side in step, and holds what the server says about words, lessons and people.</summary>
public partial class DataManager : SingleFramework<DataManager>, IChildsMemory
{
    /// <summary>The app with all courses, and its small sisters, which have few and begin with two big doors.</summary>
    public const string WholeApp = "7", SmallApp = "1";

    private const int UploadEvery = 300;

    /// <summary>Seconds since the records were sent last, and how many may pass.</summary>
    public int timer;
    public float onetimer = 1800;

    /// <summary>The id of this device for the servers: made up at the first start, and kept.</summary>
    public string idfa = "";

    /// <summary>How often each page was opened.</summary>
    public Dictionary<string, int> PageDic = [];

    /// <summary>The lesson that is open is a free one.</summary>
    public bool curr_world_IsFree;

    /// <summary>Left by scripts for the monster house, and for the awards at the end of a lesson.</summary>
    public bool monstropen;
    public int student_learn;

    public DataManager() => isSetDontDestoryOnLoad = true;

    public bool IsSmallApp => GetAppStage() == SmallApp;

    /// <summary>The server's number for this app.</summary>
    public string GetAppStage() => GetTextByKey(ZuzuApp.Settings.ApplicationId);

    public string GetTextByKey(string key) => key is "com.brisvane.orbitelzuzu1" or "com.brisvane.orbitelzuzuxx" ? SmallApp : WholeApp;

    /// <summary>A second way to count the apps, for patches: only the first small one is small here.</summary>
    public string GetFakeAppStage() => GetFakeTextByKey(ZuzuApp.Settings.ApplicationId);

    public string GetFakeTextByKey(string key) => key == "com.brisvane.orbitelzuzu1" ? SmallApp : WholeApp;

    /// <summary>A place for a patch; the app plans no notices that could be called off.</summary>
    public void CancelPush(int type) { }

    /// <summary>Sends the user's changed preferences to the server.</summary>
    public void PostUserProgress() => PreferencesFactory.UploadData(null, 0);

    public void ForgetChild()
    {
        home_course_data = get_course_info = null;
        (LearnPaceData, User_LearnData) = (null, null);
        (Global.zuzuScore, Global.totalScore, Global.shareScore) = (0, 0, 0);
        Global.userInfo.report_create = Global.userInfo.exercise_read = "";
        Global.isFastOpenIsland = false;
    }

    /// <summary>Fetches what the school has of a child who has just come.</summary>
    internal void FetchChild()
    {
        GetParkourToken(0);
        ExchangeProgress();
    }

    /// <summary>Takes over the child's store as the school has it, and sends it what was not sent the last time.</summary>
    /// <param name="then">Runs however that ends.</param>
    internal static void ExchangeProgress(Action? then = null) => PreferencesFactory.DownLoadData(isHere =>
    {
        if (isHere)
            PreferencesFactory.UploadData(_ => then?.Invoke());
        else
            then?.Invoke();
    });

    public override void Init() => idfa = ReadDeviceId();

    protected override void OnFirstFrame()
    {
        Nimbo_Messager.Instance.AddListener<onekeyLogin>(OnekeyLoginResult);
        Run(Tick());
        GetAllWechet();
    }

    private Routine Run(IEnumerator<Wait> routine) => Engine.Start(routine, this);

    private IEnumerator<Wait> Tick()
    {
        for (; ; )
        {
            Update_Method();
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Once a second of game time.</summary>
    public void Update_Method()
    {
        timer++;
        if (timer % UploadEvery == 0)
            PostUserProgress();
        if (timer <= onetimer)
            return;
        timer = 0;
        PostUserLogNew();
    }

    internal static string ReadDeviceId()
    {
        var file = new KeptFile(Path.Combine(ZuzuApp.Settings.DataFolder, "device"));
        var id = Guid.NewGuid().ToString("N");
        DiskTrouble.Try(() =>
        {
            if (file.Read(static text => Guid.TryParseExact(text, "N", out _) ? text : null) is { } known)
                id = known;
            else
                file.Write(id);
        });
        return id;
    }
}
