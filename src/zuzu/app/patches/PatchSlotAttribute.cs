namespace Zuzu;

/// <summary>Put on a method by the weaver: the number of its patch slot.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Constructor)]
public sealed class PatchSlotAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
