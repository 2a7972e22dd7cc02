using Stage;

namespace Zuzu;

/// <summary>Hears the zones of its object, and lets a contact count by its tag, its time and whether this is used up.</summary>
public abstract class ContactGate : Component
{
    /// <summary>The tag that the other object has to carry.</summary>
    public string CollidingTag = "Player";

    /// <summary>The shortest time between two contacts that count, in seconds.</summary>
    public float Interval;

    public DisableAfterUseType DisableAfterUse;
    public bool OnlyWhenLevelRunning = true;

    /// <summary>A contact that lasts counts again and again, at most every <see cref="RunInterval"/> seconds.</summary>
    public bool ProcessWithin;
    public float RunInterval;

    private List<Zone> zones = [];
    private double lastTriggerTime = -1000;
    private double lastWithinTime;
    private bool isUsedUp;

    /// <summary>What is switched off when a contact has counted.</summary>
    public enum DisableAfterUseType
    {
        None = 0,
        ThisComponent = 1,
        SceneObject = 2,
        Colliders = 3,
    }

    public abstract void OnContactEnter(SceneObject other);

    public abstract void OnContactStay(SceneObject other);

    public abstract void OnContactExit(SceneObject other);

    protected override void OnCreated()
    {
        zones = [.. Object.Components.OfType<Zone>()];
        foreach (var zone in zones)
        {
            zone.Entered.Add(OnContactEnter);
            zone.Stayed.Add(OnContactStay);
            zone.Exited.Add(OnContactExit);
        }
    }

    protected bool Counts(SceneObject other) => !isUsedUp && Enabled && other.Tag == CollidingTag
        && (!OnlyWhenLevelRunning || LevelManager.Instance is { IsLevelRunning: true });

    protected bool LetsEnter(SceneObject other)
    {
        if (!Counts(other) || Clock.Time <= lastTriggerTime + Interval)
            return false;
        lastTriggerTime = lastWithinTime = Clock.Time;
        return true;
    }

    protected bool LetsStay(SceneObject other)
    {
        if (!Counts(other) || Clock.Time <= lastWithinTime + RunInterval)
            return false;
        lastWithinTime = Clock.Time;
        return true;
    }

    protected void UseUp()
    {
        switch (DisableAfterUse)
        {
            case DisableAfterUseType.ThisComponent:
                (isUsedUp, Enabled) = (true, false);
                break;
            case DisableAfterUseType.SceneObject:
                Object.Visible = false;
                break;
            case DisableAfterUseType.Colliders:
                zones.ForEach(static zone => zone.Enabled = false);
                break;
        }
    }
}
