/*
 * Paints a vertical gradient over the whole area of the visual. Draw keeps one paint and renews
 * its shader only when a colour or the height has changed, while opacity is applied on each draw.
 */
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A rectangle whose colour runs from <see cref="Visual.Ink"/> at the top to another at the bottom.</summary>
public sealed class GradientBackground : Visual
{
    private readonly SKPaint paint = new();
    /// <summary>
    /// What the present shader was made from; width is left out because the gradient runs only
    /// downwards.
    /// </summary>
    private (SKColor Top, SKColor Bottom, float Height) painted;

    [Stored]
    public SKColor BottomInk
    {
        get;
        set
        {
            field = value;
            Repaint();
        }
    } = SKColors.White;

    protected override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (painted != (Ink, BottomInk, size.Y))
        {
            painted = (Ink, BottomInk, size.Y);
            using var shader = SKShader.CreateLinearGradient(default, new SKPoint(0, size.Y), [Ink, BottomInk], SKShaderTileMode.Clamp);
            paint.Shader = shader;
        }
        // The shader gives the colours and the paint only its alpha, so fading needs no new
        // shader: opacity 0.5 gives 127.5, rounded to 128.
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * opacity));
        canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }
}
