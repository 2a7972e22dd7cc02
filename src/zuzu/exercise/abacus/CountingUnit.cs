namespace Zuzu;

/// <summary>What one lower bead of a rod counts: 1, 10, 100 or 1000.</summary>
public enum CountingUnit
{
    Digit_ge = 0,
    Digit_shi = 1,
    Digit_bai = 2,
    Digit_qian = 3,
}
