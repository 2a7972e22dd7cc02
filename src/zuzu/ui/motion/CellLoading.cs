using Stage;

namespace Zuzu;

/// <summary>Spins clockwise while something loads.</summary>
public sealed class CellLoading : Component
{
    private const float DegreesAStep = 8;

    protected override void OnFixedStep() => Object.Turn = (Object.Turn - DegreesAStep) % 360;
}
