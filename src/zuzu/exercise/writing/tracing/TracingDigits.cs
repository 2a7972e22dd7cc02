using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Makes the digits of a <see cref="TracingManager"/> from their <see cref="Handwriting"/>.</summary>
public sealed class TracingDigits : Component
{
    /// <summary>A segment counts so far before its end.</summary>
    private const float Slack = 55;

    /// <summary>A piece that turns by fewer degrees is traced as a straight one.</summary>
    private const float LeastBend = 50;

    private const float BetweenHintDots = 70;

    [Stored(Required = true)]
    public int[] Digits { get; set; } = [];

    protected override void OnCreated()
    {
        foreach (var digit in Digits)
        {
            var shape = Make("shape", $"{digit}", Object);
            shape.Get<TracingShape>()!.audioClipNumber = Library.Clip($"voice/Audio/Numbers/{digit}");
            shape.Find<DigitInk>("Guide")!.Digit = digit;
            var paths = shape.Find("Paths")!;
            var writing = Handwriting.Of(digit);
            foreach (var (stroke, pieces) in writing.Pieces.Index())
                foreach (var piece in pieces)
                    AddSegment(paths, piece, (BelongToStrokes)stroke, piece == pieces[0] ? writing.Strokes[stroke] : null);
        }
        Object.Children[0].Visible = true;
    }

    private static SceneObject Make(string template, string name, SceneObject parent)
    {
        var made = Library.Template("digits/" + template).Copy(parent);
        made.Name = name;
        return made;
    }

    /// <summary>Only the first segment of a stroke is given the stroke, which its hint shows.</summary>
    private static void AddSegment(SceneObject paths, PenWay piece, BelongToStrokes belongTo, PenWay? stroke)
    {
        var segment = Scenes.Enter(new($"{paths.Children.Count}"), paths);
        var fill = Make("fill", "ImageFill", segment);
        var entry = stroke == null ? Make("continue", "Continue", segment) : Make("start", "Start", segment);
        var hint = Scenes.Enter(new("PathPosGroup"), segment);
        foreach (var point in stroke?.Every(BetweenHintDots) ?? [])
            Make("hint", "Point", hint).At = point;

        var path = segment.Add<TracingPath>();
        path.belongTo = belongTo;
        path.isContinueWrite = stroke == null;
        var bend = Bend(piece);
        var amountAt = Math.Abs(bend) < LeastBend ? LayStraight(path, piece) : LayRound(path, piece, clockwise: bend < 0);
        path.CompleteOffset = amountAt(piece.At(piece.Length - Math.Min(Slack, piece.Length / 2)));
        path.ImageFill.Show(piece, amountAt);
        Handwriting.Align(fill);
        Handwriting.Align(hint);
        Handwriting.Align(entry, piece.Points[0]);
    }

    /// <summary>Degrees of the arc through a piece's ends and middle, counter-clockwise.</summary>
    private static float Bend(PenWay piece)
    {
        var middle = piece.At(piece.Length / 2);
        return 2 * MathF.IEEERemainder(PenWay.Heading(piece.Points[^1] - middle) - PenWay.Heading(middle - piece.Points[0]), 360);
    }

    /// <returns>The amount of filling that reaches a place of the digit.</returns>
    private static Func<Vector2, float> LayStraight(TracingPath path, PenWay piece)
    {
        var (from, to) = (piece.Points[0], piece.Points[^1]);
        path.fillMethod = FillMethod.Linear;
        path.Object.At = (from + to) / 2;
        path.Object.Size = new(1, Vector2.Distance(from, to));
        path.Object.Turn = PenWay.Heading(to - from) + path.offset;
        return place => path.LinearFill(Vector2.Transform(place, path.Object.Parent!.World));
    }

    /// <summary>The filling's origin lies well before the piece, or a finger that comes early would seem to be at its end.</summary>
    private static Func<Vector2, float> LayRound(TracingPath path, PenWay piece, bool clockwise)
    {
        var centre = CentreOf(piece.Points[0], piece.At(piece.Length / 2), piece.Points[^1]);
        path.fillMethod = FillMethod.Radial;
        path.Object.At = centre;
        path.ImageFill.Clockwise = clockwise;
        foreach (var side in Enum.GetValues<Side>())
        {
            path.ImageFill.RoundFrom = side;
            if (path.AngleTo(piece.Points[0] - centre) is >= 30 and <= 121)
                break;
        }
        path.radialAngleOffset = path.AngleTo(piece.Points[0] - centre);
        return place => path.AngleTo(place - centre) / 360;
    }

    /// <summary>The middle of the circle through three points.</summary>
    private static Vector2 CentreOf(Vector2 first, Vector2 second, Vector2 third)
    {
        var (a, b) = (second - first, third - first);
        var across = a * b.LengthSquared() - b * a.LengthSquared();
        return first + new Vector2(-across.Y, across.X) / (2 * (a.X * b.Y - a.Y * b.X));
    }
}
