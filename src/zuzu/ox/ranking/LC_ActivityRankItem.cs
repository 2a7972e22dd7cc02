using Stage;

namespace Zuzu;

/// <summary>One row of the festival's ranking.</summary>
public sealed class LC_ActivityRankItem : RankRow
{
    [Child("qAmount")] private Label textAmount = null!;
    [Child("reward")] private SceneObject rewardIcon = null!;

    /// <summary>The row shows the Ox that its place wins.</summary>
    public bool haveReward => rewardIcon.Visible;

    /// <summary>A run as every row reads it, also the child's own.</summary>
    public static string infoString(int amount, string time) => $"{amount}题<color=#FFFFFF>/{Label.Literal(time)}秒</color>";

    /// <summary>Called once for each new row, for a patch to fill.</summary>
    public void Init()
    {
    }

    public void SetItemData(LC_ActivityRankData row, int index)
    {
        mItemDataIndex = index;
        nameText.Text = Label.Literal(row.name);
        textAmount.Text = infoString(row.amount, row.time);
        var own = row.user_id == Global.userInfo.UID ? LC_PersistentData.Instance.SelfInfo : null;
        m_headIcon.InitItem(own?.headIcon ?? row.avatar);
        SetRank(row.rank);
        SetRewardIcon(row.rank);
    }

    /// <param name="rank">Counted from 0.</param>
    public void SetRank(int rank) => ShowPlace(Object, rank + 1);

    /// <inheritdoc cref="SetRank"/>
    public void SetRewardIcon(int rank) => rewardIcon.Visible = rank < LC_ActivityDataMgr.Winners;
}
