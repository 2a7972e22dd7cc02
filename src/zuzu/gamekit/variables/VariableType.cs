/*
 * Numbers the kinds of value that Variables keeps arrays of.
 */
namespace Zuzu;

public enum VariableType
{
    Bool = 0,
    Float = 1,
    Int = 2,
    String = 3,
    Vector2 = 4,
    Vector3 = 5,
    Color = 6,
}
