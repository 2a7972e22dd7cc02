using Stage;

namespace Zuzu;

/// <summary>One row of the park's ranking.</summary>
public sealed class LC_PlayerRankListItem : RankRow<LC_RankSiteInfo>
{
    [Child("level_item")] private LC_LevelItem levelItem = null!;

    private LC_RankSiteInfo? m_info;

    public override void Init() => Find("headIcon")!.OnPress(() => LC_Players.Inst?.OpenInfoPanel(m_info!.playerInfo));

    public override void SetItemData(LC_RankSiteInfo entry, int index)
    {
        (m_info, mItemDataIndex) = (entry, index);
        nameText.Text = Label.Literal(entry.playerInfo.name);
        SetLevelItem(entry.playerInfo);
        SetIndex(entry.rank);
        m_headIcon.InitItem(entry.playerInfo);
    }

    /// <summary>A medal for the first places, a number for the others.</summary>
    /// <param name="place">Counted from 0.</param>
    public void SetIndex(int place) => ShowPlace(Object, place + 1);

    public void SetLevelItem(LC_PlayerInfo player) => levelItem.SetLevel(player.level, player.starCount);
}
