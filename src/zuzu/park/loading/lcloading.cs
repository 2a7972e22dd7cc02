using Stage;

namespace Zuzu;

/// <summary>Stands between two scenes of the park: frees what the last one used, and leads on behind a picture.</summary>
public sealed class lcloading : Component
{
    protected override void OnCreated()
    {
        ABManager.Instance.UnLoadAllAb();
        meminfo.gc_Collect();
        GameManager.Instance?.PauseEffect();
    }

    protected override void OnFirstFrame()
    {
        Engine.Start(LeadOn());
        LCLoadingScene.simpleShow();
    }

    protected override void OnHidden() => LCLoadingScene.simpleHide();

    private static IEnumerator<Wait> LeadOn()
    {
        yield return Wait.FrameEnd;
        DataManager.Instance.PostUserProgress();
        Engine.Start(LC_LevelManager.Instance.LoadScene(), LC_LevelManager.Instance);
    }
}
