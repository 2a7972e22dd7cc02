using System.Numerics;

namespace Zuzu;

/// <summary>Puts its object where a vector of a game item says; z orders.</summary>
public class SetPositionFromGameItemVariable : SetFromGameItemVariable
{
    public PositionModeType PositionMode;

    public enum PositionModeType
    {
        Global = 0,
        Local = 1,
    }

    protected override void Assign(Vector3 vector)
    {
        if (PositionMode == PositionModeType.Local)
            Object.LocalAt = new(vector.X, vector.Y);
        else
            Object.WorldAt = new(vector.X, vector.Y);
        Object.Depth = vector.Z;
    }
}
