using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

/// <summary>Shows nothing, and counts how often it is asked to.</summary>
internal sealed class Counted : Visual
{
    public int Drawn;

    protected internal override void Draw(SKCanvas canvas, Vector2 size, float opacity) => Drawn++;
}
