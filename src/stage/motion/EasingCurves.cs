namespace Stage;

internal static class EasingCurves
{
    private const float Overshoot = 1.70158f;

    /// <summary>The share of the way that is done after a share of the time.</summary>
    public static float At(this Easing easing, float t) => easing switch
    {
        Easing.Linear => t,
        Easing.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Easing.OutSine => MathF.Sin(t * MathF.PI / 2),
        Easing.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Easing.InQuad => t * t,
        Easing.OutCubic => 1 - Cube(1 - t),
        Easing.InBack => InBack(t, Overshoot),
        Easing.OutBack => 1 - InBack(1 - t, Overshoot),
        Easing.InOutBack => BothWays(t, static u => InBack(u, Overshoot * 1.525f)),
        Easing.OutBounce => OutBounce(t),
        Easing.InOutBounce => BothWays(t, static u => 1 - OutBounce(1 - u)),
        _ => t * (2 - t),
    };

    private static float Cube(float t) => t * t * t;

    private static float InBack(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    private static float BothWays(float t, Func<float, float> into) =>
        t < 0.5f ? into(t * 2) / 2 : 1 - into((1 - t) * 2) / 2;

    private static float OutBounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => Bounce(t - 1.5f / 2.75f, 0.75f),
        < 2.5f / 2.75f => Bounce(t - 2.25f / 2.75f, 0.9375f),
        _ => Bounce(t - 2.625f / 2.75f, 0.984375f),
    };

    private static float Bounce(float t, float height) => 7.5625f * t * t + height;
}
