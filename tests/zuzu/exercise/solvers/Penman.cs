using System.Globalization;
using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Writes the digit that an object shows; the object is named after it.</summary>
public sealed record Penman(Hand Hand, Input Input)
{
    /// <summary>0 is the mouse.</summary>
    public int Pointer { get; init; } = 1;

    public double SecondsAStroke { get; init; } = 1;

    /// <summary>How far beside the line the pen runs.</summary>
    public Vector2 Off { get; init; }

    /// <summary>The stretch of each stroke that is written, as shares of it.</summary>
    public (float From, float To) Stretch { get; init; } = (0, 1);

    public static PenWay[] StrokesOf(SceneObject digit) => Handwriting.Of(int.Parse(digit.Name, CultureInfo.InvariantCulture)).Strokes;

    public void Write(SceneObject digit)
    {
        for (var stroke = 0; stroke < StrokesOf(digit).Length; stroke++)
            Write(digit, stroke);
    }

    public void Write(SceneObject digit, int stroke)
    {
        var way = StrokesOf(digit)[stroke];
        Write(share => digit.ToScreen(way.At(float.Lerp(Stretch.From, Stretch.To, share) * way.Length) + Off));
    }

    private void Write(Func<float, Vector2> way)
    {
        Input.Down(Pointer, way(0));
        Hand.Frame();
        var frames = (int)Math.Round(SecondsAStroke / Clock.FrameStep);
        for (var frame = 1; frame <= frames; frame++)
        {
            Input.Move(Pointer, way((float)frame / frames));
            Hand.Frame();
        }
        Input.Up(Pointer, way(1));
        Hand.Frame();
    }
}
