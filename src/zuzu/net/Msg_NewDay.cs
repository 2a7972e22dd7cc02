namespace Zuzu;

/// <summary>Midnight has passed in Beijing, where the school's days begin.</summary>
public sealed class Msg_NewDay : BaseMessage;
