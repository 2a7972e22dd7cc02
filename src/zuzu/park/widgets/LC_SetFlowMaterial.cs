using Stage;

namespace Zuzu;

/// <summary>Sets how the light flows over its picture; one without a <see cref="Shine"/> stays as it is.</summary>
public sealed class LC_SetFlowMaterial : Component
{
    /// <summary>Widths of the picture a second.</summary>
    public float ScrollXMain = 1;

    /// <summary>Brightness as a multiple of the usual one.</summary>
    public float Mutiply = 1;

    /// <summary>A light that does not move is not seen.</summary>
    public void SetMaterial(float p1, float p2)
    {
        if (Get<Shine>() is not { } shine)
            return;
        shine.Power = p1 == 0 ? 0 : p2;
        if (p1 != 0)
            shine.Seconds = 1 / Math.Abs(p1);
    }

    public void SetDefualMaterial() => SetMaterial(ScrollXMain, Mutiply);

    protected override void OnFirstFrame() => SetDefualMaterial();
}
