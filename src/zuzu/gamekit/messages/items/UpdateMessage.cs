namespace Zuzu;

/// <summary>A frame began.</summary>
public class UpdateMessage : BaseMessage;
