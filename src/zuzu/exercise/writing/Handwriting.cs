using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>How a digit is written. What is seen, traced and passed of it all comes from this one description.</summary>
public sealed class Handwriting
{
    private const string Descriptions = "digits.txt";

    private static readonly Vector2 Middle = new(140, 240);

    private Handwriting(string description)
    {
        foreach (var stroke in description.Split('M', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var moves = stroke.Split('L', 'C').Select(Places).ToList();
            Pieces.Add([.. moves.Zip(moves.Skip(1), static (before, move) => PenWay.Bent([before[^1], .. move]))]);
        }
        Strokes = [.. Pieces.Select(PenWay.Joined)];
    }

    /// <summary>The straight and the curved pieces of each stroke, counted from the middle of the digit.</summary>
    public List<PenWay[]> Pieces { get; } = [];

    /// <summary>Each way from putting the pen down to lifting it.</summary>
    public PenWay[] Strokes { get; }

    public static Handwriting Of(int digit) =>
        new(Engine.Current.Library.Text(Descriptions)!.Split('\n').First(line => line.StartsWith($"{digit} ", StringComparison.Ordinal))[1..]);

    /// <summary>Lays an object so that places in it are those of the digit, however its parent stands in the digit.</summary>
    internal static SceneObject Align(SceneObject inner)
    {
        var holder = inner.Parent!;
        inner.Turn = -holder.Turn;
        inner.At = Vector2.Transform(-holder.At, Matrix3x2.CreateRotation(float.DegreesToRadians(inner.Turn)));
        return inner;
    }

    private static Vector2[] Places(string pairs) =>
        [.. pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static pair => (Values.Pair(pair) - Middle) * new Vector2(1, -1))];
}
