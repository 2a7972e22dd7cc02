using Stage;

namespace Zuzu;

/// <summary>The root of the park's scene: makes the pages that are there from the start.</summary>
public sealed class LCHallMgr : Component
{
    protected override void OnCreated()
    {
        LC_GameHall.simpleShow(Object);
        LC_DailyTasks.simpleShow(Object);
        if (MainManager.Instance.isUpdateOver)
            LC_PKHall.simpleShow(Object);
    }
}
