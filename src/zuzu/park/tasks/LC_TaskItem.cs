/*
 * Draws one row of the daily task list and answers its buttons. Init binds the buttons;
 * SetItemData then fills the row and keeps the index, by which a press looks the task up again
 * instead of holding on to it. Pictures and colours come from LC_TaskDataMgr, while collecting and
 * leaving go through LC_DailyTasks.
 */
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The row of one daily task.</summary>
public sealed class LC_TaskItem : Component
{
    /// <summary>
    /// Indexed by reward type minus one, so the order must follow InCattleEnergy, InCattle,
    /// InEnergy: type 3 takes (26, 36).
    /// </summary>
    private static readonly Vector2[] RewardSizes = [new(34, 38), new(36, 36), new(26, 36)];

    [Child("")] private Picture img_bg = null!;
    [Child("txt_info")] private Label txt_info = null!;
    [Child("txt_reward")] private Label txt_reward = null!;
    [Child("txt_1")] private Label txt_1 = null!;
    [Child("btn_go")] private SceneObject btn_go = null!;
    [Child("btn_get")] private Button btn_get = null!;
    [Child("ani")] private SceneObject ani = null!;
    [Child("rewardIcon")] private Picture rewardIcon = null!;
    [Child("taskIcon")] private Picture taskIcon = null!;

    public int ItemIndex { get; private set; }

    private static LC_TaskDataMgr Tasks => LC_TaskDataMgr.Get;

    /// <summary>
    /// Call it once for a row: handlers add up, and a second call would make each press count
    /// twice.
    /// </summary>
    public void Init()
    {
        btn_get.Clicked.Add(OnClickGet);
        btn_go.OnPress(OnClickGo);
    }

    public LC_TaskItemData? GetTaskData(int index) => Tasks.GetItemDataByIndex(index);

    public void SetItemData(LC_TaskItemData task, int index)
    {
        ItemIndex = index;
        txt_info.Text = task.GetInfo();
        txt_reward.Text = $"×{task.RewardAmount}";
        // At 3/5 only "go" shows, at 5/5 only "get", and once collected neither does, but "done".
        btn_get.Object.Visible = task.CanGetReward();
        btn_go.Visible = !task.IsFinish();
        Find("done")!.Visible = task.IsGetReward;
        SetTaskIcon(task);
        SetTaskState(task);
        SetRewardIcon(task);
    }

    /// <summary>
    /// Types count from 1 and icons from 0, so Share (3) takes the icon at 2. Where the list has
    /// none, the row keeps its present art.
    /// </summary>
    public void SetTaskIcon(LC_TaskItemData task) =>
        taskIcon.Art = Tasks.TaskIcons.ElementAtOrDefault((int)task.Type - 1) ?? taskIcon.Art;

    /// <summary>
    /// Collected is asked first, so a highlighted task loses its sparkles once paid. A TypeOfType
    /// that is neither constant leaves the former look standing.
    /// </summary>
    public void SetTaskState(LC_TaskItemData task)
    {
        taskIcon.Grey = rewardIcon.Grey = task.IsGetReward && Tasks.DefaultGray;
        if (task.IsGetReward)
            Dress(Tasks.FinishTexture, Tasks.FinishTextColor, sparkles: false);
        else if (task.TypeOfType == LC_TaskItemData.Highlighted)
            Dress(Tasks.SpecilTexture, Tasks.SpecilTextColor, sparkles: true);
        else if (task.TypeOfType == LC_TaskItemData.Normal)
            Dress(Tasks.NormalTexture, Tasks.NormalTextColor, sparkles: false);
    }

    public void SetRewardIcon(LC_TaskItemData task)
    {
        // Without a picture both art and size stay. A picture for a type outside 1 to 3 would
        // break the size lookup.
        if (Tasks.RewardPicture(task.RewardType) is { } picture)
            (rewardIcon.Art, rewardIcon.Object.Size) = (picture, RewardSizes[task.RewardType - 1]);
    }

    public void OnClickGet()
    {
        // Asked again at the press, because the task may have changed since the row was drawn.
        if (GetTaskData(ItemIndex) is { } task && task.CanGetReward())
            LC_DailyTasks.Instance.OpenGetTaskReward(task);
    }

    /// <summary>Leads to where the task is done.</summary>
    public void OnClickGo()
    {
        if (GetTaskData(ItemIndex) is not { } task || LC_GameHall.Inst is not { } hall)
            return;
        if (hall.TEST)
            Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(task.Type, 1));
        else if (task.Type == LC_TaskType.Share)
            hall.ShowInvite();
        else
            LC_DailyTasks.Instance.LeaveForHall();
    }

    private void Dress(Art? ground, SKColor ink, bool sparkles)
    {
        img_bg.Art = ground;
        txt_info.Ink = txt_reward.Ink = txt_1.Ink = ink;
        ani.Visible = sparkles;
    }
}
