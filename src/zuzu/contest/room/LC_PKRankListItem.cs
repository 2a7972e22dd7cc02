using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>One row of the contest's ranking: name, score and time in three lines.</summary>
public sealed class LC_PKRankListItem : RankRow<JsonData>
{
    private static readonly Vector2 LinesAt = new(114.67f, -5.445f), LinesSize = new(168.5f, 110);

    [Child("textScore")] private Label scoreText = null!;

    public override void SetItemData(JsonData entry, int index)
    {
        var (user, standing) = (entry["user"], entry["parkour_contest_ranking"]);
        mItemDataIndex = index;
        nameText.Text = Label.Literal(user.Text("baby_name"))
            + $"\n得分:{standing.Text("result")}\n用时:{ContestTime.Text(ContestTime.Of(standing))}";
        (nameText.Object.At, nameText.Object.Size, scoreText.Text) = (LinesAt, LinesSize, "");
        SetIndex(standing.Int("ranking"));
        m_headIcon.InitItem(user.Text("user_icon_image"), sex: LC_PlayerInfo.SexIn(user));
    }

    /// <param name="place">Counted from 1.</param>
    public void SetIndex(int place) => ShowPlace(Object, place);
}
