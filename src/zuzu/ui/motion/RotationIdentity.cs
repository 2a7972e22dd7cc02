using Stage;

namespace Zuzu;

/// <summary>Keeps its object upright, however those that it stands in turn.</summary>
public sealed class RotationIdentity : Component
{
    protected override void OnLateFrame() => Object.WorldTurn = 0;
}
