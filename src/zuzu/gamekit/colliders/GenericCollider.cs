/*
 * Applies simple effects when a contact begins, lasts or ends. ContactGate connects the zones to
 * the OnContact methods, which pass the contact on to the Process methods. Each of these asks the
 * gate whether the contact counts, applies its TriggerData and then calls the matching Occurred
 * method, where subclasses add their own effect.
 */
using Stage;

namespace Zuzu;

/// <summary>The older <see cref="CollisionHandler"/>: a contact makes an object, plays a sound, shows and hides.</summary>
public class GenericCollider : ContactGate
{
    public TriggerData Enter = new();
    public TriggerData Within = new();
    public TriggerData Exit = new();

    public override void OnContactEnter(SceneObject other) => ProcessEnter(other);

    public override void OnContactStay(SceneObject other)
    {
        // The switch is tested here and not in LetsStay, so a direct call of ProcessStay goes past
        // it and is held back only by the gate's other rules.
        if (ProcessWithin)
            ProcessStay(other);
    }

    public override void OnContactExit(SceneObject other) => ProcessExit(other);

    public virtual void ProcessEnter(SceneObject other)
    {
        // Ask once per contact, since a yes also stamps the time. With an Interval of 2, an entry
        // at 10 blocks others up to and including 12, and it restarts the wait for stays.
        if (!LetsEnter(other))
            return;
        ProcessTriggerData(Enter, other);
        EnterOccurred(other);
        // Comes last because it may switch off this component, its object or its zones, and the
        // effects should have run by then.
        UseUp();
    }

    public virtual void ProcessStay(SceneObject other)
    {
        // Stamps only the time of stays, so a lasting contact does not put off the next entry.
        if (!LetsStay(other))
            return;
        ProcessTriggerData(Within, other);
        StayOccurred(other);
    }

    public virtual void ProcessExit(SceneObject other)
    {
        // Leaving has no interval and no switch, but once UseUp has disabled this component it no
        // longer counts.
        if (!Counts(other))
            return;
        ProcessTriggerData(Exit, other);
        ExitOccurred(other);
    }

    /// <summary>For subclasses: the contact has counted.</summary>
    public virtual void EnterOccurred(SceneObject other)
    {
    }

    /// <inheritdoc cref="EnterOccurred"/>
    public virtual void StayOccurred(SceneObject other)
    {
    }

    /// <inheritdoc cref="EnterOccurred"/>
    public virtual void ExitOccurred(SceneObject other)
    {
    }

    protected override void OnCreated()
    {
        // Connects the zones; without it no contact would arrive.
        base.OnCreated();
        KitLog.Warning(
            $"{Object.Name}: these colliders are replaced by {nameof(CollisionHandler)} and will be removed in a later "
            + "version. Convert the game to the new component.");
    }

    private void ProcessTriggerData(TriggerData data, SceneObject other)
    {
        // The copy is placed where this object is, not where the other one is.
        if (data.TemplateToInstantiate != "")
            Library.Template(data.TemplateToInstantiate).CopyAt(Object.ScreenAt);
        if (data.AudioClip != null)
            GameManager.Instance?.PlayEffect(data.AudioClip);
        data.EnableSceneObjects.ForEach(static each => each.Live()?.Visible = true);
        // Runs after the showing, so an object in both lists ends up hidden.
        data.DisableSceneObjects.ForEach(static each => each.Live()?.Visible = false);
        data.Callback.Raise(other);
    }

    /// <summary>What happens at one moment of a contact.</summary>
    [Record]
    public class TriggerData
    {
        public string TemplateToInstantiate = "";

        /// <summary>The name of a pool; the kit has none.</summary>
        public string AddPooledItem = "";

        public Clip? AudioClip;
        public List<SceneObject?> EnableSceneObjects = [];
        public List<SceneObject?> DisableSceneObjects = [];

        /// <summary>Raised with the other object, last of all.</summary>
        public readonly Signal<SceneObject> Callback = new();
    }
}
