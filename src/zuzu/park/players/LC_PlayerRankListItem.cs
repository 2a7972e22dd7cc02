using Stage;

namespace Zuzu;

/// <summary>One row of the ranking.</summary>
public sealed class LC_PlayerRankListItem : Component
{
    [Child("name")] private Label nameText = null!;
    [Child("textIndex")] private Label indexText = null!;
    [Child("index_icon")] private SceneObject indexIcons = null!;
    [Child("level_item")] private LC_LevelItem levelItem = null!;
    [Child("headIcon")] private LC_HeadIcon m_headIcon = null!;

    private LC_RankSiteInfo? m_info;

    /// <summary>Below 0 until the row is first filled.</summary>
    public int mItemDataIndex { get; private set; } = -1;

    public void Init() => Find("headIcon")!.OnPress(() => LC_Players.Inst?.OpenInfoPanel(m_info!.playerInfo));

    public void SetItemData(LC_RankSiteInfo entry, int index)
    {
        (m_info, mItemDataIndex) = (entry, index);
        nameText.Text = Label.Literal(entry.playerInfo.name);
        SetLevelItem(entry.playerInfo);
        SetIndex(entry.rank);
        m_headIcon.InitItem(entry.playerInfo.headIcon);
    }

    /// <summary>A medal for the first places, a number for the others.</summary>
    /// <param name="place">Counted from 0.</param>
    public void SetIndex(int place)
    {
        indexIcons.Visible = place < indexIcons.Children.Count;
        indexIcons.ShowOnly(place);
        indexText.Object.Visible = !indexIcons.Visible;
        indexText.Text = $"{place + 1}";
    }

    public void SetLevelItem(LC_PlayerInfo player) => levelItem.SetLevel(player.level, player.starCount);
}
