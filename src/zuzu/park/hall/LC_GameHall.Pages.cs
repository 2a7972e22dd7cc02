namespace Zuzu;

/// <content>The pages that the hall opens beside and over itself.</content>
public sealed partial class LC_GameHall
{
    public void ShowInvite()
    {
        // tasks: ShowUI2Top<LC_Invite>()
    }

    private void Btn_OpenTask_onClick()
    {
        // tasks: LC_DailyTasks.SwitchActive
    }

    private void EditProfile()
    {
        // tasks: ShowUI2Top<LC_ChangeName>().InitSetting()
    }

    private void MakeRanking()
    {
        // tasks: LC_Players under Object, hidden
    }

    private void ShowRanking()
    {
        // tasks: LC_Players as the last child (2 when NeedGuide), Show, at (Global.isFullScene ? -850 : -730, -69)
    }

    private void HideRanking()
    {
        // tasks: LC_Players.Hide
    }

    private void ShowChildInRanking()
    {
        // tasks: LC_Players.SetUserInfo
    }

    private void TakeTasks(JsonData record)
    {
        // tasks: LC_TaskDataMgr.DoRefreshDataSource
    }
}
