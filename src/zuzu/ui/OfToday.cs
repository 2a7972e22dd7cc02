using Stage;

namespace Zuzu;

/// <summary>
/// Says that its object shows something of a day. It has that asked for again whenever the object is opened again, and when a day begins or
/// its own time is up while it is open: then once nothing lies over it, and the answer should open nothing, because a child may be at work there.
/// </summary>
public sealed class OfToday : Component
{
    private bool wasOpened, isOutdated;

    /// <summary>When what it shows changes next, if that is within the day. Each answer names a new time.</summary>
    public DateTime Until { get; set; } = DateTime.MaxValue;

    /// <summary>Brings whether the object was opened. For the first time the page asks by itself.</summary>
    [Stored]
    public Signal<bool> Again { get; } = new();

    protected override void OnCreated() => Nimbo_Messager.Instance.AddListener<Msg_NewDay>(BeginDay);

    protected override void OnShown()
    {
        if (wasOpened)
            Ask(isOpened: true);
        wasOpened = true;
    }

    protected override void OnFrame()
    {
        if ((isOutdated || NetTimeManager.Instance.NetNowTime > Until) && !Object.IsBeneath && Object.IsInReach)
            Ask(isOpened: false);
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<Msg_NewDay>(BeginDay);

    private void Ask(bool isOpened)
    {
        (isOutdated, Until) = (false, DateTime.MaxValue);
        Again.Raise(isOpened);
    }

    private bool BeginDay(BaseMessage message) => isOutdated = true;
}
