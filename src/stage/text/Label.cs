using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SkiaSharp;
using Topten.RichTextKit;

namespace Stage;

/// <summary>A text in the object's rectangle; with no width of its own it runs on in one line.</summary>
public sealed class Label : Visual, IRimmed
{
    private static readonly SKPaint Fading = new();

    /// <summary>Their shapes stay true at every size, so that they neither tremble nor cost much while they grow.</summary>
    private static readonly TextPaintOptions Letters = new() { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, SubpixelPositioning = true };

    private readonly List<SKRect> cells = [];
    private string text = "";
    private float textSize = 36;
    private Font font;
    private int weight = 700;
    private SKColor rim = SKColors.Transparent;
    private float rimWidth = 6;
    private Vector2 align = new(0.5f);
    private bool shrink;
    private float spacing = 1;
    private (float Width, Vector2 Size)? measured;
    private SKPicture? drawing;
    private SKRect reach;
    private (Vector2 Size, SKColor Ink) drawn;

    public Label() => Ink = Values.Ink("brown");

    /// <summary>May hold &lt;color=#RRGGBB&gt; and &lt;size=n&gt; tags and line breaks.</summary>
    [Stored]
    public string Text { get => text; set => Write(ref text, value ?? ""); }

    /// <summary>Height of the letters.</summary>
    [Stored]
    public float TextSize { get => textSize; set => Write(ref textSize, value); }

    [Stored]
    public Font Font { get => font; set => Write(ref font, value); }

    /// <summary>How fat the letters are: 400 to 900.</summary>
    [Stored]
    public int Weight { get => weight; set => Write(ref weight, value); }

    /// <summary>The colour around the letters.</summary>
    [Stored]
    public SKColor Rim { get => rim; set => Write(ref rim, value); }

    [Stored]
    public float RimWidth { get => rimWidth; set => Write(ref rimWidth, value); }

    /// <summary>Where the text stands in the rectangle: "left", "top-right", …</summary>
    [Stored]
    public Vector2 Align { get => align; set => Write(ref align, value); }

    /// <summary>Makes the letters smaller until the text fits.</summary>
    [Stored]
    public bool Shrink { get => shrink; set => Write(ref shrink, value); }

    /// <summary>Height of a line as a multiple of the usual one.</summary>
    [Stored]
    public float Spacing { get => spacing; set => Write(ref spacing, value); }

    /// <summary>The size of the text in one line per line break.</summary>
    public override Vector2? OwnSize => Measure(0);

    /// <summary>The size of the text when it may be this wide; 0 for as wide as it likes.</summary>
    public Vector2 Measure(float width)
    {
        if (measured is { } known && known.Width == width)
            return known.Size;
        var laid = Lay(width, 1);
        var size = new Vector2(MathF.Ceiling(laid.MeasuredWidth), MathF.Ceiling(laid.MeasuredHeight));
        measured = (width, size);
        return size;
    }

    /// <summary>For what people have typed: it is shown as it stands, also where it looks like a tag.</summary>
    public static string Literal(string text) =>
        text.Contains('<') ? Regex.Replace(text, "<(?=/?color|/?size|lt>)", TaggedText.Bracket) : text;

    /// <summary>Where the last line ends, in its middle, from the text's upper left corner and downwards.</summary>
    internal Vector2 End(float width) =>
        Lay(width, 1).Lines is [.., var last] ? new(last.Width, last.YCoord + last.Height / 2) : new(0, 0.72f * textSize);

    protected internal override SKRect Reach(Vector2 size)
    {
        if (text.Length == 0)
            return SKRect.Empty;
        Record(size);
        return reach;
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity)
    {
        opacity *= Opacity;
        if (text.Length == 0 || opacity <= 0)
            return;
        Record(size);
        if (opacity < 1)
        {
            Fading.Color = SKColors.White.WithAlpha((byte)MathF.Round(opacity * 255));
            canvas.DrawPicture(drawing, Fading);
        }
        else
            canvas.DrawPicture(drawing);
    }

    private protected override void Shade(SKCanvas canvas, Vector2 size, Shading shading) =>
        shading.Draw(canvas, CollectionsMarshal.AsSpan(cells));

    private void Write<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
        Object?.ArrangeLater();
        Object?.Parent?.ArrangeLater();
    }

    protected override void Changed()
    {
        measured = null;
        drawing?.Dispose();
        drawing = null;
        base.Changed();
    }

    /// <summary>Sets the text, unless it is set like that already.</summary>
    private void Record(Vector2 size)
    {
        if (drawing != null && drawn == (size, Ink.WithAlpha(255)))
            return;
        drawn = (size, Ink.WithAlpha(255));
        var block = Lay(size.X, 1);
        for (var scale = 0.95f; shrink && scale > 0.3f && !Fits(block, size); scale -= 0.05f)
            block = Lay(size.X, scale);
        if (align.X == 0.5f && size.X > 0)
            TextLines.BreakAtPauses(block, textSize / 2);
        block.Alignment = align.X switch
        {
            < 0.25f => TextAlignment.Left,
            > 0.75f => TextAlignment.Right,
            _ => TextAlignment.Center,
        };
        var height = block.MeasuredHeight;
        var left = size.X > 0 ? (size.X - (block.MaxWidth ?? size.X)) / 2 : -block.MeasuredWidth * align.X;
        var corner = new SKPoint(left, (size.Y - height) * (1 - align.Y));
        // letters may stand out of their line
        var margin = textSize / 2 + (rim.Alpha > 0 ? rimWidth : 0);
        reach = SKRect.Inflate(SKRect.Create(corner.X, corner.Y, Math.Max(size.X, block.MeasuredWidth), height), margin, margin);
        FindCells(block, corner);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(reach);
        if (rim.Alpha > 0)
            TextRim.Draw(canvas, block, corner, rim, rimWidth);
        block.Paint(canvas, corner, Letters);
        drawing?.Dispose();
        drawing = recorder.EndRecording();
    }

    /// <summary>Notes the room of each letter in its line.</summary>
    private void FindCells(TextBlock block, SKPoint corner)
    {
        cells.Clear();
        foreach (var run in block.FontRuns)
        {
            var (top, places) = (corner.Y + run.Line.YCoord, run.GlyphPositions);
            for (var i = 0; i < places.Length; i++)
            {
                var end = i + 1 < places.Length ? places[i + 1].X : run.XCoord + run.Width;
                cells.Add(new(corner.X + places[i].X, top, corner.X + end, top + run.Line.Height));
            }
        }
    }

    private static bool Fits(TextBlock block, Vector2 size) => block.MeasuredHeight <= size.Y && block.MeasuredWidth <= size.X + 0.5f;

    private TextBlock Lay(float width, float scale)
    {
        var laid = new TextBlock { FontMapper = Library.Fonts, MaxWidth = width > 0 ? width : null };
        foreach (var run in TaggedText.Read(text))
            foreach (var (piece, family) in Fonts.Cut(run.Text, font))
                laid.AddText(piece, new Style
                {
                    FontFamily = family,
                    FontWeight = weight,
                    FontSize = (run.Size ?? textSize) * scale,
                    LineHeight = spacing,
                    TextColor = run.Ink ?? Ink.WithAlpha(255),
                });
        return laid;
    }
}
