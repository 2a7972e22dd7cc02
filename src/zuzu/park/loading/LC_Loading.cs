using Stage;

namespace Zuzu;

/// <summary>Between a room and its run: the tiles of the four players count up while the scene is read.</summary>
public sealed class LC_Loading : SingleFrameworkWithTemplate<LC_Loading>
{
    private const double SecondsToHide = 2;
    private const int ShortestMadeUpRun = 60, LongestMadeUpRun = 69;

    private static readonly string[] tips =
    [
        "学好数的分合，可以加快运算速度哦", "凑十法：看大数,分小数, 凑成十, 加剩数", "十几加减几，十位不变个位相加减",
        "想想对应的加法，可以快速计算减法哦", "将十几合理分解，有助于加快运算速度", "一个加数增加几，另一个加数减少几，和不变",
        "先算差值，然后平分，可以加快运算速度", "熟练乘法口诀，可以加快运算速度",
    ];

    [Child("tips")] private Label txt_tip = null!;

    private readonly Msg_LoadingGameComplete loaded = new();
    private List<LC_LoadItem> loadItems = [];
    private SceneLoad? async;

    /// <summary>The scene is read.</summary>
    public bool isLoad { get; private set; }

    /// <summary>All tiles are full, and the scene has been let in.</summary>
    public bool isReady { get; private set; }

    /// <summary>Removes a page if there is one.</summary>
    public static void DestroyUI2Type<T>() where T : SingleFrameworkWithTemplate<T> =>
        SingleFrameworkWithTemplate<T>.Inst?.Object.Remove();

    /// <summary>Leads the players of <see cref="LC_PersistentData.Sites"/> into the run.</summary>
    public void Load()
    {
        LC_HttpMgr.Instance.UploadProgress();
        if (LC_GameHall.Inst is { TEST: true })
        {
            testRank();
            return;
        }
        (isLoad, isReady) = (false, false);
        InitComponent();
        foreach (var (tile, player) in loadItems.Zip(LC_PersistentData.Instance.Sites!))
            tile.InitItem(player);
        async = Scenes.LoadInBackground(Parkour_DataManager.Instance.gameScene);
        async.Hold = true;
        Object.SiblingIndex = int.MaxValue;
        StartTips();
        DestroyUI();
    }

    public void InitComponent() => loadItems = Find("loadItems")!.All<LC_LoadItem>();

    public void InitTips(int number) => txt_tip.Text = $"小知识 : {tips[number]}";

    public void StartTips() => InitTips(ToolKit.Random(0, tips.Length));

    public void DestroyUI()
    {
        DestroyUI2Type<LC_Invite>();
        DestroyUI2Type<LC_CardShareUI>();
        DestroyUI2Type<LC_ChangeName>();
        DestroyUI2Type<LC_ShowTip>();
    }

    /// <summary>Lets the run's scene take the place of this one as soon as it is read.</summary>
    public void SetActiveScene() => async?.Hold = false;

    public void EnterGame()
    {
        SetActiveScene();
        LC_GameHall.Inst?.SetClickEffect(false);
        LC_GameHall.Inst?.Hide();
        this.Later(SecondsToHide, hide);
    }

    /// <summary>Skips the run: the players come to the podium in the order of their seats.</summary>
    public void testRank()
    {
        DestroyUI();
        var hall = LC_GameHall.Instance;
        var finishers = LC_PersistentData.Instance.Sites!.Select(static (player, seat) => new LC_RankSiteInfo
        {
            playerInfo = player,
            rank = seat,
            time = ToolKit.Random(ShortestMadeUpRun, LongestMadeUpRun + 1),
            isWin = seat == 0 || ToolKit.Random(0, 2) == 0,
        });
        LC_RankRoom.simpleShow(hall.Object);
        LC_RankRoom.Instance.InitRoom([.. finishers], hall.isWin, null);
        LC_Room.simpleHide();
        hide();
    }

    protected override void OnFrame()
    {
        if (async == null)
            return;
        isLoad = async.Progress >= SceneLoad.Prepared;
        if (isLoad)
            Nimbo_Messager.Instance.TriggerMessage(loaded);
        if (isReady || !loadItems.TrueForAll(static tile => tile.IsReady))
            return;
        isReady = true;
        EnterGame();
    }
}
