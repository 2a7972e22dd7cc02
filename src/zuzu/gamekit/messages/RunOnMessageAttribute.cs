namespace Zuzu;

/// <summary>Says when the components of a class listen, unless their scene says otherwise.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOnMessageAttribute(SubscribeTypeOptions subscribeType) : Attribute
{
    public SubscribeTypeOptions SubscribeType { get; } = subscribeType;
}
