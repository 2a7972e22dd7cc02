using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The ranking beside the hall's rooms, with the child's own row under it and a card for whoever is tapped.</summary>
public sealed class LC_Players : SingleFrameworkWithTemplate<LC_Players>
{
    /// <summary>The press that opens the card must not close it again.</summary>
    private const double CardSettlesIn = 0.2;

    /// <summary>Up to so many rows leave room for a word of cheer.</summary>
    private const int FewRows = 2;

    private static readonly Vector2 CardOnTheRight = new(-278, 82), CardOnTheLeft = new(-1138, 82), MirroredGround = new(-50, 0);

    [Child("rank/list")] private LongList mLoopListView = null!;
    [Child("rank/cheer")] private SceneObject cheer = null!;
    [Child("rank/userinfo")] private SceneObject userinfo = null!;
    [Child("rank/userinfo/place")] private Label m_txt_selfRank = null!;
    [Child("rank/userinfo/level_item")] private LC_LevelItem selfLevelItem = null!;
    [Child("beside/card")] private SceneObject m_PlayerInfoPanel = null!;
    [Child("beside/card/ground")] private SceneObject m_PlayerInfoPanelBg = null!;
    [Child("beside/card/headIcon")] private LC_HeadIcon m_PlayerHead = null!;
    [Child("beside/card/levelIcon")] private LC_LevelIcon m_LevelIcon = null!;
    [Child("beside/card/name")] private Label m_txt_name = null!;

    private Motion? settling;
    private bool isInitRank;

    /// <summary>The card is open, and the next press closes it.</summary>
    public bool IsOpenInfoPanel { get; private set; }

    private static lC_PlayerRankDataMgr? Ranking => lC_PlayerRankDataMgr.Get;
    private static LC_PlayerInfo? Child => LC_PersistentData.Instance.SelfInfo;

    public override void Init() => C_EventTrigger.Add_PointEvent(userinfo, C_TriggerType_Point.PointerDown, Btn_OnLogin);

    /// <summary>Shows the ranking that has come, from its first row.</summary>
    public void InitRanking()
    {
        if (!isInitRank && !MainManager.Instance.isUpdateOver)
            Show();
        isInitRank = true;
        m_txt_selfRank.Text = Ranking?.SelfRank ?? "";
        ListRows();
    }

    public void SetUserInfo()
    {
        userinfo.Find<Label>("name")!.Text = "我";
        m_txt_selfRank.Text = Ranking?.SelfRank ?? "";
        if (Child is not { } child)
            return;
        userinfo.Find<LC_HeadIcon>("headIcon")!.InitItem(child);
        selfLevelItem.SetLevel(child.level, child.starCount);
    }

    public void Show()
    {
        if (Child is { } child)
            selfLevelItem.SetLevel(child.level, child.starCount);
        Object.Scale = Vector2.One;
    }

    /// <summary>Out of sight, the panel goes on hearing of new rankings.</summary>
    public void Hide() => Object.Scale = Vector2.Zero;

    /// <summary>Opens a player's card, on the side of the panel where there is room.</summary>
    public void OpenInfoPanel(LC_PlayerInfo player)
    {
        var isOnLeft = Object.At.X < 0;
        m_PlayerInfoPanel.Visible = true;
        m_PlayerInfoPanel.At = isOnLeft ? CardOnTheRight : CardOnTheLeft;
        m_PlayerInfoPanelBg.At = isOnLeft ? Vector2.Zero : MirroredGround;
        m_PlayerInfoPanelBg.Scale = new(isOnLeft ? 1 : -1, 1);
        m_PlayerHead.InitItem(player);
        m_txt_name.Text = Label.Literal(player.name);
        m_LevelIcon.Init(player.level, player.starCount, player.sex);
        IsOpenInfoPanel = false;
        settling?.Kill();
        settling = this.Later(CardSettlesIn, () => IsOpenInfoPanel = true);
    }

    public void CloseInfoPanel()
    {
        if (IsOpenInfoPanel)
            IsOpenInfoPanel = m_PlayerInfoPanel.Visible = false;
    }

    public void JumpScrollToStart() => mLoopListView.GoTo(0);

    public SceneObject? OnGetItemByIndex(LongList listView, int index) =>
        LC_PlayerRankListItem.Take(listView, Ranking?.GetItemDataByIndex(index), index);

    /// <summary>Only children who have signed up are ranked, so the own row offers that.</summary>
    public void Btn_OnLogin(Pointer? pointer)
    {
        if (!Global.userInfo.IsRegister)
            LC_GameHall.Instance.Login(static () => LC_SelectCharacter.Inst?.UpdateItemUI());
    }

    /// <summary>A ranking may have come while the hall was hidden.</summary>
    protected override void OnShown() => ListRows();

    private void ListRows()
    {
        if (!isInitRank || !Object.Showing)
            return;
        var count = Ranking?.TotalItemCount ?? 0;
        mLoopListView.Show(count, index => OnGetItemByIndex(mLoopListView, index));
        cheer.Visible = count <= FewRows;
    }
}
