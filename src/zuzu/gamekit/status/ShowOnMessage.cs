using Stage;

namespace Zuzu;

/// <summary>Shows one object while what a message says is so, and another one while it is not.</summary>
public abstract class ShowOnMessage<T> : RunOnMessage<T> where T : BaseMessage
{
    public SceneObject? ConditionMetSceneObject;
    public SceneObject? ConditionNotMetSceneObject;

    /// <summary>A message that says how things stand before any has come.</summary>
    protected abstract T? Present { get; }

    public abstract bool IsConditionMet(T message);

    public override bool RunMethod(T message)
    {
        var isMet = IsConditionMet(message);
        ConditionMetSceneObject?.Visible = isMet;
        ConditionNotMetSceneObject?.Visible = !isMet;
        return true;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Present is { } message)
            RunMethod(message);
    }
}
