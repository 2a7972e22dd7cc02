using Stage;

namespace Zuzu;

/// <summary>One row of the festival's ranking.</summary>
public sealed class LC_ActivityRankItem : RankRow<LC_ActivityRankData>
{
    [Child("qAmount")] private Label textAmount = null!;
    [Child("reward")] private SceneObject rewardIcon = null!;

    /// <summary>The row shows the Ox that its place wins.</summary>
    public bool haveReward => rewardIcon.Visible;

    /// <summary>A run as every row reads it, also the child's own.</summary>
    public static string infoString(int amount, string time) => $"{amount}题<color=#FFFFFF>/{Label.Literal(time)}秒</color>";

    public override void SetItemData(LC_ActivityRankData entry, int index)
    {
        mItemDataIndex = index;
        nameText.Text = Label.Literal(entry.name);
        textAmount.Text = infoString(entry.amount, entry.time);
        var own = entry.user_id == Global.userInfo.UID ? LC_PersistentData.Instance.SelfInfo : null;
        m_headIcon.InitItem(own?.headIcon ?? entry.avatar, sex: entry.sex);
        SetRank(entry.rank);
        SetRewardIcon(entry.rank);
        rewardIcon.Visible &= entry.amount >= LC_ActivityDataMgr.FewestToWin;
    }

    /// <param name="rank">Counted from 0.</param>
    public void SetRank(int rank) => ShowPlace(Object, rank + 1);

    /// <inheritdoc cref="SetRank"/>
    public void SetRewardIcon(int rank) => rewardIcon.Visible = rank < LC_ActivityDataMgr.Winners;
}
