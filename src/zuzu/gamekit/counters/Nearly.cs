namespace Zuzu;

internal static class Nearly
{
    /// <summary>Whether two numbers differ by no more than rounding does.</summary>
    public static bool Equal(float a, float b) =>
        Math.Abs(b - a) < Math.Max(0.000001f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
}
