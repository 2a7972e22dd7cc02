using Stage;

namespace Zuzu;

/// <summary>Shows an object whenever the lives change.</summary>
public class OnLifeLostEnableSceneObject : RunOnMessage<LivesChangedMessage>
{
    public SceneObject? Target;

    /// <summary>Seconds until it is hidden again; 0 for never.</summary>
    public float DisableDelay;

    public override bool RunMethod(LivesChangedMessage message)
    {
        Target.Live()?.Visible = true;
        if (DisableDelay > 0)
            Engine.Start(HideLater(), this);
        return true;
    }

    private IEnumerator<Wait> HideLater()
    {
        yield return Wait.Seconds(DisableDelay);
        Target.Live()?.Visible = false;
    }
}
