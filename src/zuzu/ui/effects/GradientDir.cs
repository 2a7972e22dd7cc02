namespace Zuzu;

/// <summary>Which way the colours of a <see cref="C_Gradient"/> run.</summary>
public enum GradientDir
{
    Vertical,
    Horizontal,
    DiagonalLeftToRight,
    DiagonalRightToLeft,
}
