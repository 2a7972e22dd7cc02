using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A line through any number of points. They are places of the object's space, wherever the object itself stands.</summary>
public sealed class Line : Visual
{
    private static readonly SKPaint Solid = new() { IsAntialias = true };

    private readonly SKPaint pen = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    private readonly List<Vector2> points = [];
    private readonly List<SKPoint> drawn = [];

    public Line() => TakesHits = false;

    /// <summary>The colour at the last point; the first has <see cref="Visual.Ink"/>. None for the same.</summary>
    [Stored]
    public SKColor? EndInk { get; set => Set(ref field, value); }

    /// <summary>In picture pixels, also in a world.</summary>
    [Stored]
    public float Width { get; set => Set(ref field, value); } = 10;

    /// <summary>The width at the last point; none for the same.</summary>
    [Stored]
    public float? EndWidth { get; set => Set(ref field, value); }

    /// <summary>The points that it begins with.</summary>
    [Stored]
    public Vector2[] Points
    {
        get => [.. points];
        set
        {
            points.Clear();
            points.AddRange(value);
            Repaint();
        }
    }

    /// <summary>How many points there are; new ones stand where the last one does.</summary>
    public int Count
    {
        get => points.Count;
        set
        {
            var last = points.Count > 0 ? points[^1] : Vector2.Zero;
            while (points.Count < value)
                points.Add(last);
            points.RemoveRange(value, points.Count - value);
            Repaint();
        }
    }

    /// <summary>A point, as <see cref="SceneObject.WorldAt"/> counts places.</summary>
    public Vector2 this[int index]
    {
        get => points[index];
        set
        {
            points[index] = value;
            Repaint();
        }
    }

    public void Add(Vector2 point)
    {
        points.Add(point);
        Repaint();
    }

    /// <summary>Adds the point that lies under a place of the logical screen.</summary>
    public void AddAtScreen(Vector2 place) => Add(Vector2.Transform(Object.FromScreen(place), Object.World));

    protected internal override SKRect Reach(Vector2 size)
    {
        Locate(size);
        if (drawn.Count < 2)
            return SKRect.Empty;
        var reach = new SKRect(drawn[0].X, drawn[0].Y, drawn[0].X, drawn[0].Y);
        foreach (var point in drawn)
            reach = new(Math.Min(reach.Left, point.X), Math.Min(reach.Top, point.Y), Math.Max(reach.Right, point.X), Math.Max(reach.Bottom, point.Y));
        var margin = Math.Max(Width, EndWidth ?? 0);
        return SKRect.Inflate(reach, margin, margin);
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        Locate(size);
        if (drawn.Count < 2)
            return;
        if (EndInk != null || EndWidth != null)
            DrawChanging(canvas, opacity);
        else if (Ink.Alpha * opacity >= 255)
            DrawSolid(canvas);
        else
            DrawEven(canvas, opacity);
    }

    /// <summary>Finds the points where <see cref="Draw"/> wants them; none when the object is scaled away.</summary>
    private void Locate(Vector2 size)
    {
        drawn.Clear();
        if (!Matrix3x2.Invert(Object.World, out var inward))
            return;
        inward *= Matrix3x2.CreateScale(Object.PixelsPerUnit);
        var corner = new Vector2(Object.Pivot.X, Object.Pivot.Y - 1) * size;
        foreach (var point in points)
        {
            var place = Vector2.Transform(point, inward) + corner;
            drawn.Add(new(place.X, -place.Y));
        }
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        Repaint();
    }

    /// <summary>As bars and dots, which a graphics card draws many times faster than one winding outline.</summary>
    private void DrawSolid(SKCanvas canvas)
    {
        (Solid.Color, Solid.StrokeWidth) = (Ink, Width);
        for (var i = 1; i < drawn.Count; i++)
            canvas.DrawLine(drawn[i - 1], drawn[i], Solid);
        foreach (var point in drawn)
            canvas.DrawCircle(point, Width / 2, Solid);
    }

    private void DrawEven(SKCanvas canvas, float opacity)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(drawn[0]);
        for (var i = 1; i < drawn.Count; i++)
            builder.LineTo(drawn[i]);
        using var path = builder.Detach();
        pen.StrokeWidth = Width;
        pen.BlendMode = SKBlendMode.SrcOver;
        pen.Color = Ink.WithAlpha((byte)MathF.Round(Ink.Alpha * opacity));
        canvas.DrawPath(path, pen);
    }

    /// <summary>Each piece replaces what the one before left under its round end, so that thin colours do not add up there.</summary>
    private void DrawChanging(SKCanvas canvas, float opacity)
    {
        canvas.SaveLayer();
        pen.BlendMode = SKBlendMode.Src;
        for (var i = 1; i < drawn.Count; i++)
        {
            var share = (i - 0.5f) / (drawn.Count - 1);
            pen.StrokeWidth = float.Lerp(Width, EndWidth ?? Width, share);
            using var shader = SKShader.CreateLinearGradient(drawn[i - 1], drawn[i], [At(i - 1), At(i)], SKShaderTileMode.Clamp);
            pen.Shader = shader;
            canvas.DrawLine(drawn[i - 1], drawn[i], pen);
        }
        pen.Shader = null;
        canvas.Restore();

        SKColor At(int point)
        {
            var mixed = Fades.Mix(Ink, EndInk ?? Ink, (float)point / (drawn.Count - 1));
            return mixed.WithAlpha((byte)MathF.Round(mixed.Alpha * opacity));
        }
    }
}
