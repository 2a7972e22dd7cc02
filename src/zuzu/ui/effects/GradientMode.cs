namespace Zuzu;

/// <summary>Whether a <see cref="C_Gradient"/> runs over the whole text or over each letter.</summary>
public enum GradientMode
{
    Global,
    Local,
}
