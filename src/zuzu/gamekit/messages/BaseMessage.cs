namespace Zuzu;

/// <summary>A notice to whoever listens for its class. Subclasses add what they have to say as public fields.</summary>
public abstract class BaseMessage
{
    protected BaseMessage() => Name = GetType().Name;

    /// <summary>The simple name of the class: what listeners are filed under.</summary>
    public string Name { get; set; }

    public SendModeType SendMode { get; set; } = SendModeType.SendToAll;

    internal bool IsLogged { get; private set; } = true;

    /// <summary>Keeps it out of the <see cref="MessageLog"/>.</summary>
    public void DontShowInEditorLog() => IsLogged = false;
}
