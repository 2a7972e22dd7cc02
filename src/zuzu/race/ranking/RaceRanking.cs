using Stage;

namespace Zuzu;

/// <summary>A held ranking as a list, with the child's own row beneath it. The hall and the result page each have one.</summary>
public sealed class RaceRanking : Component
{
    /// <summary>The match type of no ranking.</summary>
    public const int None = int.MaxValue;

    /// <summary>The rows name the school, and not the result.</summary>
    public bool showsSchool;

    [Child("List")] private LongList rankListView = null!;
    [Child("Own")] private LC_RaceRankListItem selfItem = null!;

    public int MatchType { get; set; } = None;

    public int Count => Rankings.GetTotalItemCount(MatchType);

    /// <summary>The child's row; null while it is not ranked.</summary>
    public LC_RaceRankData? Own => Count > 0 && Rankings.GetSelfRankData(MatchType) is { rank: >= 0 } own ? own : null;

    private static LC_RaceRankDataMgr Rankings => LC_RaceRankDataMgr.Get;

    public void ShowRows()
    {
        rankListView.Object.Visible = Count > 0;
        if (Count > 0)
            rankListView.Show(Count, index => RowAt(rankListView, index));
    }

    public void ShowOwnRow()
    {
        selfItem.Object.Visible = Own != null;
        if (Own is not { } own)
            return;
        selfItem.Init();
        selfItem.SetItemData(own, own.rank);
    }

    public SceneObject? RowAt(LongList listView, int index) =>
        LC_RaceRankListItem.Take(listView, Rankings.GetItemData(MatchType, index), index);
}
