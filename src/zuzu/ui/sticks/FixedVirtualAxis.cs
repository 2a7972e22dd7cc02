using Stage;

namespace Zuzu;

/// <summary>The knob of a stick that stays in its place. Its direction points from the knob back to the middle.</summary>
public sealed class FixedVirtualAxis : VirtualAxis<FixedVirtualAxis>
{
    protected override int Sense => -1;

    protected override SceneObject FindBase() => Object.Parent!;
}
