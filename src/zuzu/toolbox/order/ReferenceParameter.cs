/*
 * Holds one value in the field of its type; the type of the constructor's argument picks the
 * field, and the others keep their defaults. So new(5) sets ME_INT, while ME_LONG stays 0.
 */
namespace Zuzu;

/// <summary>A box for one value, so that a condition sees it change.</summary>
public sealed class ReferenceParameter
{
    public int ME_INT;
    public long ME_LONG;
    public float ME_FLOAT;
    public bool ME_BOOL;
    public char ME_CHAR;
    public object? ME_OBJECT;

    public ReferenceParameter() { }
    public ReferenceParameter(int value) => ME_INT = value;
    public ReferenceParameter(long value) => ME_LONG = value;
    public ReferenceParameter(float value) => ME_FLOAT = value;
    public ReferenceParameter(bool value) => ME_BOOL = value;
    public ReferenceParameter(char value) => ME_CHAR = value;
    public ReferenceParameter(object? value) => ME_OBJECT = value;
}
