namespace Zuzu;

/// <summary>One daily task, and how far the child has come with it today.</summary>
public sealed class LC_TaskItemData(
    LC_TaskType type, int totalAmount, int completeAmount, int rewardType, int rewardAmount, bool isGetReward)
    : IComparable<LC_TaskItemData>
{
    /// <summary>What <see cref="TypeOfType"/> can be.</summary>
    public const int Normal = 1, Highlighted = 2;

    /// <summary>What <see cref="RewardType"/> can be.</summary>
    public const int InCattleEnergy = 1, InCattle = 2, InEnergy = 3;

    public LC_TaskType Type { get; } = type;

    /// <summary>How the task is shown.</summary>
    public int TypeOfType { get; set; }

    public int TotalAmount { get; } = totalAmount;
    public int ComplentAmount { get; private set; } = Math.Min(completeAmount, totalAmount);
    public int RewardType { get; } = rewardType;
    public int RewardAmount { get; } = rewardAmount;

    /// <summary>The reward has been collected.</summary>
    public bool IsGetReward { get; private set; } = isGetReward;

    public bool IsFinish() => ComplentAmount == TotalAmount;

    public bool CanGetReward() => IsFinish() && !IsGetReward;

    /// <summary>Counts progress; false when the task was finished before.</summary>
    public bool ComplentTask(int amount)
    {
        if (IsFinish())
            return false;
        ComplentAmount = Math.Max(0, Math.Min(ComplentAmount + amount, TotalAmount));
        return true;
    }

    /// <summary>Adds the reward to its counter, once. The school must have been told before.</summary>
    public void GetReward()
    {
        if (IsGetReward)
            return;
        IsGetReward = true;
        var festival = LC_PersistentData.Instance.CattleTaskDateMgr;
        if (RewardType == InCattleEnergy)
            festival?.CattleEnergy.AddAmount(RewardAmount);
        else if (RewardType == InCattle)
            festival?.Cattle.AddAmount(RewardAmount);
        else if (RewardType == InEnergy)
            LC_HttpMgr.Instance.PostAddEnergy(RewardAmount, null, "packour_daily_task");
    }

    /// <summary>As nobody has done anything for it yet.</summary>
    public void Restart() => (ComplentAmount, IsGetReward) = (0, false);

    public string GetInfo() => Type switch
    {
        LC_TaskType.Answer => $"答对{Done}题",
        LC_TaskType.Win => $"获得{Done}次胜利",
        LC_TaskType.Share => $"分享{Done}次",
        LC_TaskType.GetFirecracker => $"获得{Done}个鞭炮",
        LC_TaskType.JoinCattleRace => $"参加{Done}次争霸赛",
        LC_TaskType.GetRedPacket => $"获得{Done}个红包",
        _ => "",
    };

    /// <summary>Highlighted tasks come first; else the kind decides.</summary>
    public int CompareTo(LC_TaskItemData? other) => other == null ? 1 : Place.CompareTo(other.Place);

    private string Done => $"{ComplentAmount}/{TotalAmount}";

    private (bool, LC_TaskType) Place => (TypeOfType != Highlighted, Type);
}
