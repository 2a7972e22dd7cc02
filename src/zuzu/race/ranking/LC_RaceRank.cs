using System.Numerics;
using Stage;
using static Zuzu.WebAddress;

namespace Zuzu;

/// <summary>The ranking in the hall of the race. It keeps its list while it is hidden.</summary>
public sealed class LC_RaceRank : SingleFrameworkWithTemplate<LC_RaceRank>
{
    [Child("Ranking")] private RaceRanking ranking = null!;
    [Child("Title/Text")] private Label txt_title = null!;
    [Child("btn_gotoAll")] private SceneObject btn_gotoAll = null!;
    [Child("empty")] private SceneObject empty = null!;

    public int CurrentMatchType => ranking.MatchType;
    public int TotalItemCount => ranking.Count;

    private static LC_RaceDataMgr Race => LC_RaceDataMgr.Instance;

    public override void Init() => btn_gotoAll.OnPress(Btn_GoToAll);

    /// <summary>Until its list has come, the panel is blank.</summary>
    public void SetRankType(int matchType)
    {
        ranking.MatchType = matchType;
        if (LC_RaceRankDataMgr.Get.HaveRankList(matchType))
            return;
        InitRanking();
        empty.Visible = false;
    }

    public void Show() => Object.Scale = Vector2.One;

    public void Hide() => Object.Scale = Vector2.Zero;

    public void InitRanking()
    {
        ranking.ShowRows();
        (empty.Visible, btn_gotoAll.Visible) = (TotalItemCount == 0, TotalItemCount > 0);
        empty.Children[0].Need<Label>().Text = WhyEmpty();
        txt_title.Text = LC_RaceRankDataMgr.Get.GetRankTitle(CurrentMatchType);
        InitSelfRanking();
    }

    public void InitSelfRanking() => ranking.ShowOwnRow();

    public SceneObject? OnGetItemByIndex(LongList listView, int index) => ranking.RowAt(listView, index);

    public void Btn_GoToAll() => WebviewUI.Instance.OpenWebviewWithRectobj(
        With(Http.Page("/activity/divazav-all-ranks"), App, UserId, ("current_state", GetCurrent_state())));

    /// <summary>The tab of the web page; the camp has four, the one with all sums last.</summary>
    public int GetCurrent_state() => CurrentMatchType switch
    {
        RaceRanking.None or RacePhase.Free => 1,
        RacePhase.Preliminary => 2,
        RacePhase.Camp => Race.GetLastSimulationLevel() is > 0 and var points ? 2 + points : 6,
        RacePhase.Simulation => 7,
        RacePhase.Promotion => 8,
        RacePhase.Final => 9,
        _ => 0,
    };

    private string WhyEmpty() => Array.IndexOf(Race.MatchType, CurrentMatchType) switch
    {
        < 0 or RacePhase.Free or RacePhase.Camp or RacePhase.Simulation => "暂无学员上榜",
        var phase when Race.Now < StartOf(phase) => "比赛还未开始\n暂无学员上榜",
        var phase when IsRanked(phase) => "暂无学员上榜",
        _ => "比赛结果审核中\n请耐心等待",
    };

    private static bool IsRanked(int phase) => phase == RacePhase.Preliminary ? Race.CanShowRace1Rank : Race.IsStepEnd(phase);

    /// <summary>Who has booked no slot goes by the day of the race.</summary>
    private static DateTime StartOf(int phase) => phase switch
    {
        RacePhase.Promotion => Race.Race2_StartTime,
        RacePhase.Final => Race.Race3_StartTime,
        _ => null,
    } ?? Race.PhaseStartTime[phase];
}
