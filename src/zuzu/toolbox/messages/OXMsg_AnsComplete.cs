namespace Zuzu;

/// <summary>Tells how a question of the quiz ended. The quiz itself neither sends nor hears it.</summary>
public sealed class OXMsg_AnsComplete(string state) : BaseMessage
{
    public string state { get; } = state;
}
