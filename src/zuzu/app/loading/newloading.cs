using Stage;

namespace Zuzu;

/// <summary>Stands between two scenes: frees what the last one used, and leads on behind a picture or the title of the lesson.</summary>
public sealed class newloading : Component
{
    /// <summary>
    /// Sends the progress away, and has the next scene loaded: from its bundle, unless the build holds all scenes.
    /// </summary>
    internal static void HandOff()
    {
        DataManager.Instance.PostUserProgress();
        if (TestManager.Instance.ClassShowType == ClassType.加载线上资源场景)
        {
            U.Log("这里加载场景第一步");
            ABManager.Instance.FastLoadScene();
        }
        else
            Engine.Start(ABManager.Instance.loadScene(), ABManager.Instance);
    }

    protected override void OnCreated()
    {
        ABManager.Instance.UnLoadAllAb();
        meminfo.gc_Collect();
        GameManager.Instance?.PauseEffect();
    }

    protected override void OnFirstFrame()
    {
        ToolKit.nextScene_bo = true;
        if (Global.needWorldNameBroadcast && !GlobalFunManager.CantPartToWorld && GameManager.Instance?.Worlds.Selected is CustomWorld)
        {
            WorldNameBroadcastUI.simpleShow();
            return;
        }
        LoadingScene.simpleShow();
        Engine.Start(DelayedAFrame());
    }

    protected override void OnHidden() => LoadingScene.simpleHide();

    /// <summary>Leads on once the picture is seen.</summary>
    private static IEnumerator<Wait> DelayedAFrame()
    {
        yield return Wait.FrameEnd;
        HandOff();
    }
}
