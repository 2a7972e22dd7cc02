using Stage;

namespace Zuzu;

/// <summary>Something that a scene does: when it begins, when conditions change, when two things touch.</summary>
public abstract class GameAction : GameRule
{
    /// <summary>Seconds between the wish and the deed.</summary>
    public float Delay;

    /// <summary>That of the latest wish, also for earlier ones that still wait.</summary>
    public GameActionInvocationContext? InvocationContext { get; set; }

    /// <summary>Does it, now or after its delay; not when the owner is removed before that.</summary>
    /// <remarks>The game manager waits, because a collider switches itself off as soon as it has asked.</remarks>
    public void ExecuteInternal(bool isStart)
    {
        if (Delay == 0)
            Execute(isStart);
        else
            Engine.Current.Start(ExecuteRoutine(isStart, Owner), GameManager.Instance ?? Owner);
    }

    /// <param name="isStart">The scene is only being brought into its first state.</param>
    protected abstract void Execute(bool isStart);

    /// <summary>The object that a target means; that there is none is a warning.</summary>
    protected SceneObject? Aim(GameActionHelper.TargetType type, SceneObject? specified, string what = "Target")
    {
        var target = GameActionHelper.ResolveTarget(type, this, specified).Live();
        if (target == null)
            KitLog.Warning($"No {what} is specified for the action {GetType().Name} on {Owner?.Object.Name}");
        return target;
    }

    private IEnumerator<Wait> ExecuteRoutine(bool isStart, Component? owner)
    {
        yield return Wait.Seconds(Delay);
        if (owner is not { Removed: true })
            Execute(isStart);
    }

    /// <summary>What a run is about.</summary>
    public class GameActionInvocationContext
    {
        /// <summary>What touched the owner; none when nothing did.</summary>
        public SceneObject? OtherSceneObject { get; set; }
    }
}
