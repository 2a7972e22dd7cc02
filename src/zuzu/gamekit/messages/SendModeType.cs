namespace Zuzu;

public enum SendModeType
{
    SendToAll = 0,

    /// <summary>Ends with the first handler that takes the message.</summary>
    SendToFirst = 1,
}
