using System.Numerics;

namespace Zuzu;

/// <summary>Turns its object by the degrees in the z of a vector of a game item.</summary>
public class SetRotationFromGameItemVariable : SetFromGameItemVariable
{
    public RotationModeType RotationMode;

    public enum RotationModeType
    {
        Global = 0,
        Local = 1,
    }

    protected override void Assign(Vector3 vector)
    {
        if (RotationMode == RotationModeType.Local)
            Object.Turn = vector.Z;
        else
            Object.WorldTurn = vector.Z;
    }
}
