using Stage;

namespace Zuzu;

/// <summary>One row of a ranking of the race: under the name stands the school, or else the score and the time.</summary>
public sealed class LC_RaceRankListItem : RankRow<LC_RaceRankData>
{
    [Child("textSchool")] private Label schoolText = null!;
    [Child("textScore")] private Label scoreText = null!;
    [Child("textTime")] private Label timeText = null!;

    public LC_RaceRankData? m_info { get; private set; }
    public bool isShowShcool { get; private set; }

    public override void Init() => Init(Object.Above<RaceRanking>()!.showsSchool);

    public void Init(bool showsSchool)
    {
        schoolText.Object.Visible = isShowShcool = showsSchool;
        scoreText.Object.Visible = timeText.Object.Visible = !showsSchool;
    }

    public override void SetItemData(LC_RaceRankData entry, int index)
    {
        (m_info, mItemDataIndex) = (entry, index);
        nameText.Text = Label.Literal(entry.playerInfo.name);
        if (isShowShcool)
            schoolText.Text = Label.Literal(entry.school);
        else
            (scoreText.Text, timeText.Text) = ($"{entry.score}分", LC_RaceRankDataMgr.Get.GetTime(entry.time));
        SetIndex(entry.rank);
        m_headIcon.InitItem(entry.playerInfo.headIcon, isDivazav: true);
    }

    /// <param name="place">Counted from 0.</param>
    public void SetIndex(int place) => ShowPlace(Object, place + 1);
}
