using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>
/// An open book. Each of its children is a pair of pages of the book's size, and lives like any other object while it lies open.
/// A leaf that is turned curls over from its lower right corner.
/// </summary>
public sealed class PictureBook : Visual
{
    /// <summary>How high the corner rises, and how far the fold's shadow falls, in widths of a page.</summary>
    private const float Lift = 0.22f, ShadowWidth = 0.2f;
    private const float Far = 10000;

    private static readonly SKShader Shadow =
        SKShader.CreateLinearGradient(default, new(1, 0), [new(0x603A2410), new(0x003A2410)], SKShaderTileMode.Clamp);

    private readonly SKPaint paper = new() { IsAntialias = true };
    private readonly SKPaint shade = new() { Shader = Shadow };
    private SKImage? before, after;
    private Motion? turning;
    private float share;

    /// <summary>How long a leaf takes.</summary>
    [Stored]
    public double Seconds { get; set; } = 1;

    /// <summary>Heard at each turn.</summary>
    [Stored]
    public Clip? Sound { get; set; }

    /// <summary>The pair of pages that lies open or is being turned to, from 0.</summary>
    public int Spread { get; private set; }

    /// <summary>Turns the right-hand leaf, if there is one more; a leaf that is still in the air comes down at once.</summary>
    public void TurnPage()
    {
        if (Spread + 1 >= Object.Children.Count)
            return;
        if (turning is { Running: true })
            turning.Complete();
        before = Photograph(Object.Children[Spread]);
        after = Photograph(Object.Children[++Spread]);
        Curl(0);
        turning = Engine.Motions.Count(0, 1, Seconds, Curl).Ease(Easing.InOutSine).OwnedBy(this).Then(LieOpen);
        if (Sound != null)
            Input.PlaySound?.Invoke(Sound);
    }

    protected internal override void OnCreated() => LieOpen();

    protected internal override void OnRemoved() => ForgetPhotographs();

    protected internal override SKRect Reach(Vector2 size) => SKRect.Inflate(base.Reach(size), 2, size.X / 2);

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (before == null || after == null)
            return;
        paper.Color = shade.Color = SKColors.White.WithAlpha((byte)(255 * opacity));
        var (left, right) = (SKRect.Create(size.X / 2, size.Y), SKRect.Create(size.X / 2, 0, size.X / 2, size.Y));
        var fold = Fold(size);
        var shadow = ShadowWidth * right.Width * MathF.Sin(MathF.PI * share) + 1;

        canvas.Save();
        canvas.ClipRect(right);
        canvas.DrawImage(after, SKRect.Create(size.X, size.Y), Sampling.Smooth, paper);
        DrawShadow(canvas, fold, shadow);
        canvas.Restore();

        canvas.Save();
        KeepWhatLiesFlat(canvas, fold);
        canvas.DrawImage(before, SKRect.Create(size.X, size.Y), Sampling.Smooth, paper);

        // the back of the leaf is the next left page: mirrored once at the spine and once at the fold
        var atSpine = SKMatrix.CreateScale(-1, 1, size.X / 2, 0);
        canvas.Concat(fold.PreConcat(SKMatrix.CreateScale(-1, 1)).PreConcat(fold.Invert()).PreConcat(atSpine));
        canvas.ClipRect(left, antialias: true);
        canvas.DrawImage(after, SKRect.Create(size.X, size.Y), Sampling.Smooth, paper);
        DrawShadow(canvas, atSpine.PreConcat(fold), 2 * shadow);
        canvas.Restore();
    }

    /// <summary>Has its y axis along the fold; beyond it, where x is above 0, the leaf has come off.</summary>
    private SKMatrix Fold(Vector2 size)
    {
        var (sin, cos) = MathF.SinCos(MathF.PI * Math.Max(share, 0.01f));
        var page = size.X / 2;
        var corner = new Vector2(page + page * cos, size.Y - Lift * page * sin * Math.Min(1, 2 * share));
        var (middle, way) = ((size + corner) / 2, size - corner);
        return SKMatrix.CreateTranslation(middle.X, middle.Y).PreConcat(SKMatrix.CreateRotation(MathF.Atan2(way.Y, way.X)));
    }

    private static void KeepWhatLiesFlat(SKCanvas canvas, SKMatrix fold)
    {
        canvas.Concat(fold);
        canvas.ClipRect(new(-Far, -Far, 0, Far), antialias: true);
        canvas.Concat(fold.Invert());
    }

    private void DrawShadow(SKCanvas canvas, SKMatrix fold, float width)
    {
        canvas.Concat(fold);
        canvas.Scale(width, 1);
        canvas.DrawRect(new(0, -Far, 1, Far), shade);
    }

    private SKImage Photograph(SceneObject spread)
    {
        var camera = spread.Need<OffScreen>();
        camera.Enabled = false;
        spread.Visible = true;
        var pixels = Vector2.Max(Vector2.One, Object.Extent * Library.Sharpness);
        var picture = camera.Photograph((int)pixels.X, (int)pixels.Y);
        spread.Visible = false;
        return picture;
    }

    private void Curl(float now)
    {
        share = now;
        Repaint();
    }

    private void LieOpen()
    {
        ForgetPhotographs();
        foreach (var (place, spread) in Object.Children.Index())
            spread.Visible = place == Spread;
        Repaint();
    }

    private void ForgetPhotographs()
    {
        before?.Dispose();
        after?.Dispose();
        before = after = null;
    }
}
