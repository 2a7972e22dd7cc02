using Stage;

namespace Zuzu;

/// <summary>For the gallery: what play never reaches at the festival, over its real pages and on any day.</summary>
public sealed class FairSamples : Component
{
    private const int TaskKinds = 6;

    /// <summary>Plays one of the guide's three sequences.</summary>
    public void Guide(int sequence) => AtEntry(isOpen: sequence > 0, entry =>
    {
        if (sequence > 0)
            ListAllTasks();
        LC_PersistentData.Instance.Guide_Niu = sequence == 1 ? 1 : 0;
        LC_CattleBoss.Get!.Object.Visible = false;
        entry.Res_Niu();
    });

    public void TaskTip() => AtEntry(isOpen: true, static _ => LC_CattleBoss.Get!.PlayTaskGetRewardTip());

    public void FirecrackerTip() => AtEntry(isOpen: true, static _ => LC_CattleBoss.Get!.PlayActivityGetFirecrackerTip());

    public void TaskReward() => AtEntry(isOpen: true, static entry =>
        entry.OpenGetTaskReward(new(LC_TaskType.Share, 1, 1, LC_TaskItemData.InEnergy, 20, isGetReward: false)));

    public void Place(int rank) => AtEntry(isOpen: true, entry => entry.OpenGetRankReward(rank));

    public void RankReward() => AtEntry(isOpen: true, static entry =>
    {
        LC_CattleTaskDate.Current.IsHaveRankAward = true;
        entry.OnClickCattle();
    });

    private static void AtEntry(bool isOpen, Action<LC_CattleTask> then) => ParkSamples.InTheHall(_ =>
    {
        LC_PersistentData.Instance.InitCattleTaskDate(isOpen, 0, 0, 0, 0);
        LC_CattleTaskDate.Current.EndTime = long.MaxValue;
        LC_CattleTask.Instance.Enter();
        then(LC_CattleTask.Instance);
    });

    private static void ListAllTasks() => LC_TaskDataMgr.Get.DoRefreshDataSource(JsonData.Parse(JsonData.Write(new
    {
        user_daily_game_task = Enumerable.Range(1, TaskKinds).Select(static kind => new
        {
            game_task_setting = new { game_task_type = kind, amount = 2, award_type = 1, award_amount = 5, game_task_state = 1 },
        }),
    })));
}
