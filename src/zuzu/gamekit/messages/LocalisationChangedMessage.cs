namespace Zuzu;

/// <summary>Texts are shown in another language.</summary>
public class LocalisationChangedMessage : BaseMessage;
