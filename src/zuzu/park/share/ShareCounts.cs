namespace Zuzu;

/// <summary>What the park counts when a child shares something.</summary>
public static class ShareCounts
{
    /// <summary>Counts a use, and the first one of each child also under the same name with "_n".</summary>
    public static void Usage(string name)
    {
        ToolKit.UM_Event(name);
        var first = name + "_n";
        if (PreferencesFactory.GetBool(first))
            return;
        ToolKit.UM_Event(first);
        PreferencesFactory.SetBool(first, true);
    }

    /// <summary>Counts a share for the daily task, also outside the hall, where no task panel listens, and tells the school.</summary>
    public static void DailyTask()
    {
        Nimbo_Messager.Instance.TriggerMessage(new Msg_TaskComplete(LC_TaskType.Share, 1));
        if (LC_DailyTasks.Inst == null && ThirdPartyTool.Instance.CanShare)
            LC_TaskDataMgr.Get.Count(LC_TaskType.Share, 1);
        LC_TaskDataMgr.Get.Report();
    }
}
