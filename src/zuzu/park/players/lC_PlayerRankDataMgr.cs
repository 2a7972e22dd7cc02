using Stage;

namespace Zuzu;

/// <summary>Fetches the ranking of the park's children whenever the bus asks for it, and holds it for the panel.</summary>
public sealed class lC_PlayerRankDataMgr : Component
{
    private static lC_PlayerRankDataMgr? instance;

    private readonly List<LC_RankSiteInfo> mItemDataList = [];
    private JsonData? user_rank;

    /// <summary>The one of the hall's scene; null in any other.</summary>
    public static lC_PlayerRankDataMgr? Get => instance = instance.Live() ?? Scenes.First<lC_PlayerRankDataMgr>();

    public int TotalItemCount => mItemDataList.Count;

    /// <summary>The child's own place, in words.</summary>
    public string SelfRank => !Global.userInfo.IsRegister ? "未登录"
        : user_rank?.Text("current_rank", "0") is { } place and not "0" ? $"第{place}名" : "未上榜";

    public LC_RankSiteInfo? GetItemDataByIndex(int index) => mItemDataList.ElementAtOrDefault(index);

    public bool GetRankData(BaseMessage message)
    {
        Engine.Start(ToolKit.GetHttp(Http.parkour_user_ranking, reply =>
        {
            if (reply.Status != 200)
                ShowTip.Instance.ShowMessageDelayHide("网络异常");
            else if (reply.Code == "200")
                DoRefreshDataSource(reply.Data);
        }), this);
        return true;
    }

    public void DoRefreshDataSource(JsonData? data)
    {
        user_rank = data?.Get("user_rank");
        mItemDataList.Clear();
        foreach (var (place, top) in (user_rank?.Get("tops")?.Items ?? []).Index())
            mItemDataList.Add(new() { rank = place, playerInfo = PlayerOf(top) });
        LC_Players.Inst?.InitRanking();
    }

    protected override void OnCreated() => Nimbo_Messager.Instance.AddListener<Msg_GetRankData>(GetRankData);

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<Msg_GetRankData>(GetRankData);

    private static LC_PlayerInfo PlayerOf(JsonData top) => new()
    {
        id = top.Text("user_id"),
        name = top.Text("baby_name", top.Text("user_id")),
        headIcon = top.Text("avatar", LC_HeadIconManager.Instance.GetAIIconId()),
        level = top.Int("level_num"),
        starCount = top.Int("stars"),
        sex = LC_PlayerInfo.SexIn(top),
    };
}
