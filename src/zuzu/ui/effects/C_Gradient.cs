using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Two colours that run over the picture or text of its object; they are multiplied into its own.</summary>
public sealed class C_Gradient : Component
{
    public GradientMode gradientMode;
    public GradientDir gradientDir;

    /// <summary>The colours at the start and at the end.</summary>
    public SKColor vertex1 = SKColors.White, vertex2 = SKColors.Black;

    public void SetBaseInfo(SKColor startColor, SKColor endColor, GradientDir gd)
    {
        (vertex1, vertex2, gradientDir) = (startColor, endColor, gd);
        ModifyMesh(Get<Visual>());
    }

    /// <summary>Gives a picture or text its corner colours. Over the whole of it they cannot run aslant.</summary>
    public void ModifyMesh(Visual? graphic)
    {
        if (!Active)
            return;
        var isLocal = gradientMode == GradientMode.Local;
        if (!isLocal && gradientDir != GradientDir.Horizontal)
            gradientDir = GradientDir.Vertical;
        graphic?.Shading = gradientDir switch
        {
            GradientDir.Vertical => new(vertex1, vertex1, vertex2, vertex2, isLocal),
            GradientDir.Horizontal => new(vertex1, vertex2, vertex2, vertex1, isLocal),
            GradientDir.DiagonalLeftToRight => new(vertex1, Blend(0.6f), vertex2, Blend(0.6f), isLocal),
            GradientDir.DiagonalRightToLeft => new(vertex2, Blend(0.4f), vertex1, Blend(0.4f), isLocal),
            _ => null,
        };
    }

    protected override void OnShown() => ModifyMesh(Get<Visual>());

    protected override void OnHidden() => Get<Visual>()?.Shading = null;

    private SKColor Blend(float share) => Fades.Mix(vertex1, vertex2, share);
}
