using Stage;

namespace Zuzu;

/// <content>The ranking at the left of a view.</content>
public sealed partial class LC_RaceHall
{
    private const float RoomForRanking = 430;

    [Child(Page + "Ranking")] private SceneObject rankingPlace = null!;

    private static LC_RaceRankDataMgr Rankings => LC_RaceRankDataMgr.Get;

    public void OpenRank(int matchType)
    {
        LC_RaceRank.simpleShow(rankingPlace);
        var panel = LC_RaceRank.Instance;
        panel.SetRankType(matchType);
        var isStale = Rankings.isNeedRefreshRank && matchType == Race.MatchType[RacePhase.Free];
        Fill(panel, isStale);
        panel.Show();
        rack.Left = RoomForRanking;
    }

    public void CloseRank()
    {
        LC_RaceRank.Inst?.Hide();
        rack.Left = 0;
    }

    private static void RefreshRank()
    {
        if (LC_RaceRank.Inst is { CurrentMatchType: not RaceRanking.None } panel)
            Fill(panel, Rankings.isNeedRefreshRank);
    }

    /// <summary>An empty list may be that of a ranking that was not out yet.</summary>
    private static void Fill(LC_RaceRank panel, bool isStale)
    {
        var matchType = panel.CurrentMatchType;
        if (!isStale && Rankings.GetTotalItemCount(matchType) > 0)
        {
            panel.InitRanking();
            return;
        }
        Rankings.isNeedRefreshRank = false;
        Bus.TriggerMessage(new Msg_GetDivazavRaceRank(matchType, Race.GetQuestionType(matchType)));
    }
}
