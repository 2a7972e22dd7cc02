using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>How a digit is written. What is seen, traced and passed of it all comes from this one description.</summary>
public sealed class Handwriting
{
    private const string Descriptions = "digits.txt";

    private static readonly Vector2 Middle = new(140, 240);
    private static readonly Vector2 Upwards = new(1, -1);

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

    public static Handwriting Of(int digit)
    {
        var lines = Engine.Current.Library.Text(Descriptions)!.Split('\n');
        return new(lines.First(line => line.StartsWith($"{digit} ", StringComparison.Ordinal))[1..]);
    }

    /// <summary>Stands an object upright on a place of the digit, however its parent lies in the digit.</summary>
    internal static void Align(SceneObject inner, Vector2 place = default)
    {
        var holder = inner.Parent!;
        inner.Turn = -holder.Turn;
        inner.At = Vector2.Transform(place - holder.At, Matrix3x2.CreateRotation(float.DegreesToRadians(inner.Turn)));
    }

    private static Vector2[] Places(string pairs) => Array.ConvertAll(
        pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries), static pair => (Values.Pair(pair) - Middle) * Upwards);
}
