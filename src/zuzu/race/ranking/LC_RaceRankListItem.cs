using Stage;

namespace Zuzu;

/// <summary>One row of a ranking of the race: under the name stands the school, or else the score and the time.</summary>
public sealed class LC_RaceRankListItem : RankRow
{
    [Child("textSchool")] private Label schoolText = null!;
    [Child("textScore")] private Label scoreText = null!;
    [Child("textTime")] private Label timeText = null!;

    public LC_RaceRankData? m_info { get; private set; }
    public bool isShowShcool { get; private set; }

    public void Init(bool showsSchool)
    {
        schoolText.Object.Visible = isShowShcool = showsSchool;
        scoreText.Object.Visible = timeText.Object.Visible = !showsSchool;
    }

    public void SetItemData(LC_RaceRankData itemData, int itemIndex)
    {
        (m_info, mItemDataIndex) = (itemData, itemIndex);
        nameText.Text = Label.Literal(itemData.playerInfo.name);
        if (isShowShcool)
            schoolText.Text = Label.Literal(itemData.school);
        else
            (scoreText.Text, timeText.Text) = ($"{itemData.score}分", LC_RaceRankDataMgr.Get.GetTime(itemData.time));
        SetIndex(itemData.rank);
        m_headIcon.InitItem(itemData.playerInfo.headIcon, isDivazav: true);
    }

    /// <param name="place">Counted from 0.</param>
    public void SetIndex(int place) => ShowPlace(Object, place + 1);
}
