using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <content>With <see cref="ScreenEffect"/>s, the screen is drawn on a sheet and reaches the window through them.</content>
public sealed partial class Painter
{
    /// <summary>One for each effect: what that effect reads.</summary>
    private readonly List<SKSurface> sheets = [];
    private (SKSurface? Window, SKSizeI Size) sheetsFor;

    /// <summary>Where the sheet lies in the window.</summary>
    private Vector2 sheetCorner;

    internal List<ScreenEffect> Effects { get; } = [];

    private void DrawThroughEffects(SKSurface window, int width, int height)
    {
        var pixels = Vector2.Round(engine.Screen.Size * engine.Library.Sharpness);
        var size = new SKSizeI((int)pixels.X, (int)pixels.Y);
        if (sheetsFor != (window, size))
            ForgetSheets();
        (sheetsFor, sheetCorner) = ((window, size), new((width - size.Width) / 2, (height - size.Height) / 2));
        var colours = window.Context == null ? SKColorType.Bgra8888 : SKColorType.Rgba8888;
        while (sheets.Count < Effects.Count)
            sheets.Add(Surfaces.Beside(window, new(size.Width, size.Height, colours, SKAlphaType.Opaque)));
        Draw(sheets[0], size.Width, size.Height);
        for (var i = 0; i < Effects.Count - 1; i++)
            Apply(Effects[i], sheets[i], sheets[i + 1].Canvas);
        var canvas = window.Canvas;
        if (sheetCorner != Vector2.Zero)
            canvas.Clear(BarColour);
        var plain = canvas.Save();
        canvas.Translate(sheetCorner.X, sheetCorner.Y);
        canvas.ClipRect(SKRect.Create(size));
        Apply(Effects[^1], sheets[Effects.Count - 1], canvas);
        canvas.RestoreToCount(plain);
    }

    private void Apply(ScreenEffect effect, SKSurface from, SKCanvas to)
    {
        using var source = from.Snapshot();
        engine.Run(effect, (effect, source, to), static call => call.effect.OnRenderImage(call.source, call.to));
    }

    private void ForgetSheets()
    {
        foreach (var sheet in sheets)
            sheet.Dispose();
        sheets.Clear();
        sheetCorner = Vector2.Zero;
    }
}
