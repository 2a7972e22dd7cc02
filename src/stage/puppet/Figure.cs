using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>What a puppet file describes: drawings, joints, parts and clips. Shared by all puppets of that figure.</summary>
internal sealed class Figure
{
    public required string Name { get; init; }
    public required Vector2 Size { get; init; }

    /// <summary>The point of the drawing that stands on the object's place.</summary>
    public required Vector2 Origin { get; init; }

    public required (string Name, SKRect Box, Art Art)[] Arts { get; init; }
    public required Joint[] Joints { get; init; }
    public required Part[] Parts { get; init; }
    public required Dictionary<string, FigureClip> Clips { get; init; }

    /// <summary>Which drawings a skin puts on which parts.</summary>
    public required Dictionary<string, List<(int Part, int Art)>> Skins { get; init; }

    /// <param name="Name">How clips and hanging objects call it.</param>
    /// <param name="Parent">The joint that it hangs from; -1 for none. Parents come first.</param>
    /// <param name="At">A point of the drawing.</param>
    public readonly record struct Joint(string Name, int Parent, Vector2 At);

    public readonly record struct Part(string Name, int Joint, int Art);

    public int FindJoint(string name)
    {
        for (var i = 0; i < Joints.Length; i++)
            if (Joints[i].Name == name)
                return i;
        return -1;
    }

    /// <summary>Where each joint takes what hangs from it, in drawing coordinates.</summary>
    public void Place(Pose pose, Span<Matrix3x2> places)
    {
        for (var i = 0; i < Joints.Length; i++)
        {
            var joint = Joints[i];
            var place = Matrix3x2.CreateTranslation(-joint.At) * Matrix3x2.CreateScale(pose.Scales[i]);
            if (pose.Turns[i] != 0)
                place *= Matrix3x2.CreateRotation(-pose.Turns[i] * MathF.PI / 180);
            place *= Matrix3x2.CreateTranslation(joint.At + pose.Moves[i] * new Vector2(1, -1));
            places[i] = joint.Parent < 0 ? place : place * places[joint.Parent];
        }
    }
}
