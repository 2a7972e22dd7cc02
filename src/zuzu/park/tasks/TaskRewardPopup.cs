/*
 * Shows the reward of a finished task and collects it in two steps: the school is told first, and
 * its success starts the flight to the top bar. Open fills the pop-up, Collect posts, FlyIn starts
 * flight and closing, and Pay books the reward through the flight's callback. Between them,
 * taskItemData holds the task still to be paid.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The pop-up in which the reward of a task is collected. Its look is "park/TaskReward".</summary>
public sealed class TaskRewardPopup : Component
{
    private const double GrowsIn = 0.3, StaysFor = 1;

    private static readonly Vector2[] RewardSizes = [new(127, 140), new(112, 155), new(133, 140)];

    [Child("Paper")] private SceneObject taskRewardPanel = null!;
    [Child("Paper/Words")] private Label taskRewardTitle = null!;
    [Child("Paper/Amount")] private Label taskRewardAmount = null!;
    [Child("Paper/Icon")] private Picture taskRewardIcon = null!;
    [Child("Paper/btn_Ok")] private Picture btn_TaskRewardOk = null!;

    /// <summary>A reward of a kind that has no counter is marked as collected all the same.</summary>
    public bool paysUnknownKinds;

    private LC_TaskItemData? taskItemData;
    /// <summary>
    /// Holds first the wait, then the shrinking. Open kills whichever it finds, so that an earlier
    /// closing does not hide a newly opened reward.
    /// </summary>
    private Motion? closing;

    private static LC_TaskDataMgr Tasks => LC_TaskDataMgr.Get;

    public void Open(LC_TaskItemData task)
    {
        closing?.Kill();
        taskItemData = task;
        Object.Visible = btn_TaskRewardOk.TakesHits = true;
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        SetIcon(task);
        // GetInfo writes progress as done/total, so a finished "答对5/5题" is shortened here to
        // "答对5题".
        taskRewardTitle.Text = $"恭喜你已{task.GetInfo()}".Replace($"{task.TotalAmount}/{task.TotalAmount}", $"{task.TotalAmount}");
        taskRewardAmount.Text = $"×{task.RewardAmount}";
        taskRewardPanel.GrowTo(1, GrowsIn).OwnedBy(this);
    }

    public void SetIcon(LC_TaskItemData task)
    {
        if (Tasks.RewardPicture(task.RewardType) is { } picture)
            (taskRewardIcon.Art, taskRewardIcon.Object.Size) = (picture, RewardSizes[task.RewardType - 1]);
    }

    /// <summary>Collects the reward. The button answers again when the school could not be told.</summary>
    public void Collect()
    {
        // After payment the task is null, so a further press ends here.
        if (taskItemData is not { } task || !Tasks.GenerateGetRewardTaskData(out var parames, [task]))
            return;
        // Switched off before posting, so that a second press cannot send the same reward again;
        // only a failure or the next Open switches it back on.
        btn_TaskRewardOk.TakesHits = false;
        LC_HttpMgr.Instance.PostTaskData(parames, () => this.Live()?.FlyIn(task), () => btn_TaskRewardOk.TakesHits = true);
    }

    protected override void OnCreated() => btn_TaskRewardOk.Object.OnPress(Collect);

    private void FlyIn(LC_TaskItemData task)
    {
        var (bar, from) = (LC_TopAmountBar.Instance, taskRewardIcon.Object.ScreenAt);
        if (task.RewardType == LC_TaskItemData.InCattleEnergy)
            bar.AddCattleEnergyEffect(from, isBomb: false, Pay);
        else if (task.RewardType == LC_TaskItemData.InCattle)
            bar.AddCattleEffect(from, isBomb: false, Pay);
        else if (task.RewardType == LC_TaskItemData.InEnergy)
            bar.AddEnergyEffect(from, isBomb: false, Pay);
        else if (paysUnknownKinds)
            Pay();
        // The wait runs from the start of the flight, not from Pay, so closing does not depend on
        // the payment.
        closing = this.Later(StaysFor, () =>
            closing = taskRewardPanel.ScaleTo(0, GrowsIn).OwnedBy(this).Then(() => Object.Visible = false));

        void Pay()
        {
            // Booked before the refreshes, since the rows and the bar read the state that this
            // changes.
            task.GetReward();
            LC_DailyTasks.Inst?.RefreshAllShownItem();
            LC_DailyTasks.Inst?.ScrollToReward();
            bar.RefreshUI();
            // Another task may have been opened during the flight; it must stay collectable.
            if (taskItemData == task)
                taskItemData = null;
        }
    }
}
