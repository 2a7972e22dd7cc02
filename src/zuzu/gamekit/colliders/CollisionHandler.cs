using Stage;
using Context = Zuzu.GameAction.GameActionInvocationContext;

namespace Zuzu;

/// <summary>Runs lists of actions when another object comes into a zone of its own, stays there, and leaves.</summary>
public class CollisionHandler : ContactGate
{
    public TriggerData Enter = new();
    public TriggerData Within = new();
    public bool ProcessExit;
    public TriggerData Exit = new();

    private Context? latest;

    /// <summary>For subclasses: the contact has counted, and its actions have run.</summary>
    public virtual void EnterOccurred(Context context)
    {
    }

    /// <inheritdoc cref="EnterOccurred"/>
    public virtual void StayOccurred(Context context)
    {
    }

    /// <inheritdoc cref="EnterOccurred"/>
    public virtual void ExitOccurred(Context context)
    {
    }

    public override void OnContactEnter(SceneObject other)
    {
        if (!LetsEnter(other))
            return;
        EnterOccurred(ProcessTriggerData(Enter, other));
        UseUp();
    }

    public override void OnContactStay(SceneObject other)
    {
        if (ProcessWithin && LetsStay(other))
            StayOccurred(ProcessTriggerData(Within, other));
    }

    public override void OnContactExit(SceneObject other)
    {
        if (ProcessExit && Counts(other))
            ExitOccurred(ProcessTriggerData(Exit, other));
    }

    protected override void OnFirstFrame()
    {
        foreach (var data in new[] { Enter, Within, Exit })
            GameActionHelper.InitialiseGameActions(data.ActionReferences, this);
    }

    private Context ProcessTriggerData(TriggerData data, SceneObject other)
    {
        if (latest?.OtherSceneObject != other)
            latest = new() { OtherSceneObject = other };
        GameActionHelper.ExecuteGameActions(data.ActionReferences, isStart: false, latest);
        data.Callback.Raise(other);
        return latest;
    }

    /// <summary>What happens at one moment of a contact.</summary>
    [Record]
    public class TriggerData
    {
        public List<GameActionReference> ActionReferences = [];

        /// <summary>Raised with the other object, after the actions.</summary>
        public readonly Signal<SceneObject> Callback = new();
    }
}
