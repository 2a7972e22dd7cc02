using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The pop-up in which a reward is collected.</content>
public sealed partial class LC_DailyTasks
{
    private const double GrowsIn = 0.3, StaysFor = 1;

    private static readonly Vector2[] RewardSizes = [new(127, 140), new(112, 155), new(133, 140)];

    [Child("Reward")] private SceneObject getTaskReward = null!;
    [Child("Reward/Paper")] private SceneObject taskRewardPanel = null!;
    [Child("Reward/Paper/Words")] private Label taskRewardTitle = null!;
    [Child("Reward/Paper/Amount")] private Label taskRewardAmount = null!;
    [Child("Reward/Paper/Icon")] private Picture taskRewardIcon = null!;
    [Child("Reward/Paper/btn_Ok")] private Picture btn_TaskRewardOk = null!;

    private LC_TaskItemData? taskItemData;
    private Motion? closing;

    public void OpenGetTaskReward(LC_TaskItemData task)
    {
        closing?.Kill();
        taskItemData = task;
        getTaskReward.Visible = btn_TaskRewardOk.TakesHits = true;
        getTaskReward.SiblingIndex = Object.Children.Count - 1;
        SetTaskRewardIcon(task);
        taskRewardTitle.Text = $"恭喜你已{task.GetInfo()}".Replace($"{task.TotalAmount}/{task.TotalAmount}", $"{task.TotalAmount}");
        taskRewardAmount.Text = $"×{task.RewardAmount}";
        taskRewardPanel.Scale = Vector2.Zero;
        taskRewardPanel.ScaleTo(1, GrowsIn).OwnedBy(this);
    }

    public void SetTaskRewardIcon(LC_TaskItemData task)
    {
        if (Tasks.RewardPicture(task.RewardType) is { } picture)
            (taskRewardIcon.Art, taskRewardIcon.Object.Size) = (picture, RewardSizes[task.RewardType - 1]);
    }

    /// <summary>Collects the reward. The button answers again when the school could not be told.</summary>
    public void OnClickTaskRewardOk()
    {
        if (taskItemData is not { } task || !Tasks.GenerateGetRewardTaskData(out var parames, [task]))
            return;
        btn_TaskRewardOk.TakesHits = false;
        LC_HttpMgr.Instance.PostTaskData(parames, () => this.Live()?.FlyIn(task), () => btn_TaskRewardOk.TakesHits = true);
    }

    private void FlyIn(LC_TaskItemData task)
    {
        var (bar, from) = (LC_TopAmountBar.Instance, taskRewardIcon.Object.ScreenAt);
        if (task.RewardType == LC_TaskItemData.InCattleEnergy)
            bar.AddCattleEnergyEffect(from, false, Pay);
        else if (task.RewardType == LC_TaskItemData.InCattle)
            bar.AddCattleEffect(from, false, Pay);
        else if (task.RewardType == LC_TaskItemData.InEnergy)
            bar.AddEnergyEffect(from, false, Pay);
        else
            Pay();
        closing = this.Later(StaysFor, () =>
            closing = taskRewardPanel.ScaleTo(0, GrowsIn).OwnedBy(this).Then(() => getTaskReward.Visible = false));

        void Pay()
        {
            task.GetReward();
            RefreshAllShownItem();
            bar.RefreshUI();
            if (taskItemData == task)
                taskItemData = null;
        }
    }
}
