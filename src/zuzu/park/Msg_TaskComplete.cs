namespace Zuzu;

/// <summary>The child has done something that a daily task asks for, so many times.</summary>
public sealed class Msg_TaskComplete(LC_TaskType type, int amount) : BaseMessage
{
    public LC_TaskType Type { get; } = type;

    public int Amount { get; } = amount;
}
