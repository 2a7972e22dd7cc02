using Stage;

namespace Zuzu;

/// <summary>Between a room and its game: the tiles of the players count up while the scene is read.</summary>
public abstract class LoadingScreen<T> : SingleFrameworkWithTemplate<T> where T : LoadingScreen<T>
{
    private const double SecondsToHide = 2;

    private static readonly string[] tips =
    [
        "学好数的分合，可以加快运算速度哦", "凑十法：看大数,分小数, 凑成十, 加剩数", "十几加减几，十位不变个位相加减",
        "想想对应的加法，可以快速计算减法哦", "将十几合理分解，有助于加快运算速度", "一个加数增加几，另一个加数减少几，和不变",
        "先算差值，然后平分，可以加快运算速度", "熟练乘法口诀，可以加快运算速度",
    ];

    [Child("tips")] protected Label txt_tip = null!;

    protected List<LC_LoadItem> loadItems = [];

    private readonly Msg_LoadingGameComplete loaded = new();
    private SceneLoad? async;

    /// <summary>The scene is read.</summary>
    public bool isLoad { get; private set; }

    /// <summary>All tiles are full, and the scene has been let in.</summary>
    public bool isReady { get; private set; }

    /// <summary>Removes a page if there is one.</summary>
    public void DestroyUI2Type<TPage>() where TPage : SingleFrameworkWithTemplate<TPage> =>
        SingleFrameworkWithTemplate<TPage>.Inst?.Object.Remove();

    public void InitTips(int number) => txt_tip.Text = $"小知识 : {tips[number]}";

    public void StartTips() => InitTips(ToolKit.Random(0, tips.Length));

    /// <summary>Removes the pages that must not come along into the game.</summary>
    public virtual void DestroyUI()
    {
        DestroyUI2Type<LC_Invite>();
        DestroyUI2Type<LC_CardShareUI>();
        DestroyUI2Type<LC_ChangeName>();
        DestroyUI2Type<LC_ShowTip>();
    }

    /// <summary>Lets the game's scene take the place of this one as soon as it is read.</summary>
    public void SetActiveScene() => async?.Hold = false;

    public void EnterGame()
    {
        SetActiveScene();
        LC_GameHall.Inst?.SetClickEffect(false);
        LC_GameHall.Inst?.Hide();
        this.Later(SecondsToHide, hide);
    }

    /// <summary>Leads the players of <see cref="LC_PersistentData.Sites"/> into a scene.</summary>
    protected void Begin(string scene)
    {
        if (!Library.HasScene(scene))
        {
            GiveUp();
            return;
        }
        (isLoad, isReady) = (false, false);
        AudioManager.Instance.StopAll(); // the room asked for the press that has led here
        foreach (var (tile, player) in loadItems.Zip(LC_PersistentData.Instance.Sites!))
            tile.InitItem(player);
        async = Scenes.LoadInBackground(scene);
        async.Hold = true;
        Object.SiblingIndex = int.MaxValue;
        StartTips();
        DestroyUI();
    }

    protected override void OnFrame()
    {
        if (async == null)
            return;
        if (async.Failed)
        {
            GiveUp();
            return;
        }
        isLoad = async.Progress >= SceneLoad.Prepared;
        if (isLoad)
            Nimbo_Messager.Instance.TriggerMessage(loaded);
        if (isReady || !loadItems.TrueForAll(static tile => tile.IsReady))
            return;
        isReady = true;
        EnterGame();
    }

    /// <summary>The hall has been packed up for the game, so a new one is made.</summary>
    private void GiveUp()
    {
        async = null;
        LC_LevelManager.Instance.BackScene(static () => ShowTip.Instance.ShowMessageDelayHide("比赛没有加载成功，请再试一次", 3));
    }
}
