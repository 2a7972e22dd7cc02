using System.Numerics;

namespace Stage;

/// <summary>A named movement of a figure.</summary>
internal sealed class FigureClip
{
    public required string Name { get; init; }
    public required double Length { get; init; }
    public List<(int Joint, Keys<float> Keys)> Turns { get; } = [];
    public List<(int Joint, Keys<Vector2> Keys)> Moves { get; } = [];
    public List<(int Joint, Keys<Vector2> Keys)> Scales { get; } = [];
    public List<(int Part, Keys<float> Keys)> Fades { get; } = [];
    public List<(int Part, Keys<int> Keys)> Shows { get; } = [];
    public List<(double At, string Name)> Events { get; } = [];

    /// <summary>Lays this clip over a pose; joints and parts that it does not name stay as they are.</summary>
    public void Apply(Pose pose, double time)
    {
        foreach (var (joint, keys) in Turns)
            pose.Turns[joint] = keys.Value(time);
        foreach (var (joint, keys) in Moves)
            pose.Moves[joint] = keys.Value(time);
        foreach (var (joint, keys) in Scales)
            pose.Scales[joint] = keys.Value(time);
        foreach (var (part, keys) in Fades)
            pose.Fades[part] = keys.Value(time);
        foreach (var (part, keys) in Shows)
            pose.Shows[part] = keys.Last(time);
    }
}
