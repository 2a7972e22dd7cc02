using Stage;

namespace Zuzu;

/// <summary>A player on a loading screen. Its percentage climbs by itself; the child's waits at 99 for the scene.</summary>
public sealed class LC_LoadItem : LC_UpateItem
{
    private const int Full = 100, LeastSpeed = 50, MostSpeed = 99;

    /// <summary>What a frame adds, as a share of the speed.</summary>
    private const float Step = 0.02f;

    [Child("name")] private Label m_txt_name = null!;
    [Child("progress")] private Label m_txt_progress = null!;
    [Child("level_item")] private LC_LevelItem m_levelItem = null!;
    [Child("headIcon")] private LC_HeadIcon m_headIcon = null!;
    [Child("Bar/Fill")] private Picture bar = null!;

    /// <summary>The tile stands on the loading screen of the race.</summary>
    public bool isDivazav;

    private LC_PlayerInfo? player_info;
    private int speed;
    private float progress = 1;
    private bool isLoad, isGameLoadComplete;

    /// <summary>It is full, or was never started.</summary>
    public bool IsReady => !isLoad;

    public override void Init()
    {
        if (isInit)
            return;
        isInit = true;
        Nimbo_Messager.Instance.AddListener<Msg_LoadingGameComplete>(LoadingGameComplete);
    }

    public void InitItem(LC_PlayerInfo info)
    {
        (player_info, progress, isGameLoadComplete) = (info, 1, false);
        speed = ToolKit.Random(LeastSpeed, MostSpeed + 1);
        UpdateItem();
        var isSelf = isDivazav && info.name == LC_RaceDataMgr.Instance.Race_Name;
        m_txt_name.Text = Label.Literal(isSelf ? info.name + "(我)" : info.name);
        m_levelItem.SetLevel(info.level, info.starCount);
        m_headIcon.InitItem(info, isDivazav);
        StartLoad();
    }

    public override void UpdateItem()
    {
        Init();
        m_txt_progress.Text = $"{Math.Clamp((int)progress, 1, Full)}%";
        bar.Amount = progress / Full;
    }

    public void StartLoad() => isLoad = true;

    public void StopLoad() => isLoad = false;

    public bool LoadingGameComplete(BaseMessage message) => isGameLoadComplete = true;

    protected override void OnFrame()
    {
        if (!isLoad || player_info == null)
            return;
        progress += speed * Step;
        if (!isGameLoadComplete && player_info.id == Global.userInfo.UID)
            progress = Math.Min(progress, Full - 1);
        UpdateItem();
        if (progress >= Full)
            StopLoad();
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<Msg_LoadingGameComplete>(LoadingGameComplete);
}
