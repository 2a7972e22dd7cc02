using System.Numerics;

namespace Stage;

/// <summary>How a figure stands: what its clips have done to each joint and part.</summary>
internal sealed class Pose
{
    private readonly float[] turns;
    private readonly Vector2[] moves;
    private readonly Vector2[] scales;
    private readonly float[] fades;
    private readonly int[] shows;

    public Pose(Figure figure)
    {
        turns = new float[figure.Joints.Length];
        moves = new Vector2[figure.Joints.Length];
        scales = new Vector2[figure.Joints.Length];
        fades = new float[figure.Parts.Length];
        shows = new int[figure.Parts.Length];
        Rest(figure);
    }

    public Span<float> Turns => turns;
    public Span<Vector2> Moves => moves;
    public Span<Vector2> Scales => scales;

    /// <summary>Opacity of each part.</summary>
    public Span<float> Fades => fades;

    /// <summary>Which drawing each part shows; below 0 none.</summary>
    public Span<int> Shows => shows;

    /// <summary>As the figure was drawn.</summary>
    public void Rest(Figure figure)
    {
        Array.Clear(turns);
        Array.Clear(moves);
        Array.Fill(scales, Vector2.One);
        Array.Fill(fades, 1);
        for (var i = 0; i < shows.Length; i++)
            shows[i] = figure.Parts[i].Art;
    }

    public void Take(Pose other)
    {
        other.turns.CopyTo(turns, 0);
        other.moves.CopyTo(moves, 0);
        other.scales.CopyTo(scales, 0);
        other.fades.CopyTo(fades, 0);
        other.shows.CopyTo(shows, 0);
    }

    /// <summary>Leans back towards an earlier pose; drawings change at once.</summary>
    public void Blend(Pose earlier, float share)
    {
        for (var i = 0; i < turns.Length; i++)
        {
            turns[i] += (earlier.turns[i] - turns[i]) * share;
            moves[i] += (earlier.moves[i] - moves[i]) * share;
            scales[i] += (earlier.scales[i] - scales[i]) * share;
        }
        for (var i = 0; i < fades.Length; i++)
            fades[i] += (earlier.fades[i] - fades[i]) * share;
    }
}
