using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A digit as a round pen leaves it, or one piece of a digit that fills as it is traced.</summary>
public sealed class DigitInk : Visual
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly SKPaint paint = new();
    private PenWay[] ways = [];
    private float[]? amounts;
    private SKImage? drawn;
    private SKRect bounds;

    public DigitInk() => TakesHits = false;

    /// <summary>The digit that is shown whole.</summary>
    [Stored]
    public int? Digit { get; set; }

    /// <summary>A straight piece instead: from its beginning to its end, with the object in the middle.</summary>
    [Stored]
    public Vector2 Way { get; set; }

    [Stored]
    public float Width { get; set; } = 56;

    /// <summary>How far a piece is filled, 0 to 1: of its length, or of a full turn.</summary>
    [Stored]
    public float Amount
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Forget();
        }
    }

    /// <summary>Where a round filling begins, and which way it goes.</summary>
    public Side RoundFrom { get; set; }

    public bool Clockwise { get; set; }

    /// <summary>Shows a piece, each point of it from a certain amount on.</summary>
    public void Show(PenWay piece, Func<Vector2, float> amountAt)
    {
        amounts = [0, .. piece.Points[1..].Select(amountAt)];
        Show([piece]);
    }

    protected override void OnCreated()
    {
        if (Digit is { } digit)
            Show(Handwriting.Of(digit).Strokes);
        else if (Way != Vector2.Zero)
            Show(PenWay.Bent([-Way / 2, Way / 2]), point => Vector2.Distance(point, -Way / 2) / Way.Length());
    }

    protected override void OnRemoved()
    {
        drawn?.Dispose();
        paint.Dispose();
    }

    protected override SKRect Reach(Vector2 size) =>
        SKRect.Create(bounds.Location + new SKPoint(size.X / 2, size.Y / 2), bounds.Size);

    protected override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        if (amounts != null && Amount == 0)
            return;
        paint.Color = Ink.WithAlpha((byte)MathF.Round(Ink.Alpha * opacity));
        canvas.DrawImage(drawn ??= Stencil(), Reach(size), Smooth, paint);
    }

    private void Show(PenWay[] shown)
    {
        ways = shown;
        var points = ways.SelectMany(static way => way.Points).ToList();
        var (low, high) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        bounds = SKRect.Inflate(new(low.X, -high.Y, high.X, -low.Y), Width / 2 + 2, Width / 2 + 2);
        Forget();
    }

    private void Forget()
    {
        drawn?.Dispose();
        drawn = null;
        Repaint();
    }

    /// <summary>Wide round strokes are slow to draw, so their shape is kept as pixels until it changes.</summary>
    private SKImage Stencil()
    {
        var width = (int)MathF.Ceiling(bounds.Width * Library.Sharpness);
        var height = (int)MathF.Ceiling(bounds.Height * Library.Sharpness);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8));
        using var pen = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = Width };
        (pen.StrokeCap, pen.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        using var path = Trace();
        surface.Canvas.Scale(width / bounds.Width, height / bounds.Height);
        surface.Canvas.Translate(-bounds.Left, -bounds.Top);
        surface.Canvas.DrawPath(path, pen);
        return surface.Snapshot();
    }

    private SKPath Trace()
    {
        using var path = new SKPathBuilder();
        foreach (var way in ways)
        {
            var points = way.Points;
            path.MoveTo(points[0].X, -points[0].Y);
            for (var i = 1; i < points.Length && FilledBefore(i) is > 0 and var share; i++)
            {
                var point = Vector2.Lerp(points[i - 1], points[i], share);
                path.LineTo(point.X, -point.Y);
            }
        }
        return path.Detach();
    }

    /// <summary>The filled share of the way from the point before to this one.</summary>
    private float FilledBefore(int point) =>
        amounts == null || Amount >= amounts[point] ? 1 : (Amount - amounts[point - 1]) / (amounts[point] - amounts[point - 1]);
}
