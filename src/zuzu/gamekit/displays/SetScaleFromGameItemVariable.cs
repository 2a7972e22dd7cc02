using System.Numerics;

namespace Zuzu;

/// <summary>Scales its object by a vector of a game item.</summary>
public class SetScaleFromGameItemVariable : SetFromGameItemVariable
{
    protected override void Assign(Vector3 vector) => Object.Scale = new(vector.X, vector.Y);
}
