using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// Makes the digits of the <see cref="WriteNumberCtrl"/> behind it on its object, from their <see cref="Handwriting"/>.
/// Checkpoints are thin gates across the way, left out at corners and where the way comes close to itself.
/// </summary>
public sealed class CheckpointDigits : Component
{
    private const float BetweenGates = 85;

    /// <summary>A finger on one part of the way may touch a checkpoint of another part that is nearer than this.</summary>
    private const float Near = 100;

    /// <summary>The same for the larger checkpoints at both ends of a stroke.</summary>
    private const float NearAnEnd = 150;

    /// <summary>So far along the way another part of it begins.</summary>
    private const float Apart = 130;

    [Stored(Required = true)]
    public int[] Digits { get; set; } = [];

    /// <summary>From one digit to the next; none lays them in one place, and shows only the first.</summary>
    [Stored]
    public Vector2 Step { get; set; }

    /// <summary>How much is seen of the digits that wait.</summary>
    [Stored]
    public float Waiting { get; set; }

    protected override void OnCreated()
    {
        foreach (var (place, digit) in Digits.Index())
        {
            var number = Library.Template("digits/number").Copy(Object);
            number.Name = $"{digit}";
            number.At = Step * (place - (Digits.Length - 1) / 2f);
            number.Get<DigitInk>()!.Digit = digit;
            number.Get<Group>()!.Opacity = place == 0 ? 1 : Waiting;
            Get<WriteNumberCtrl>()!.list_writeNumberInfo.Add(AddCheckpoints(number, Handwriting.Of(digit).Strokes));
            number.Visible = place == 0 || Step != Vector2.Zero;
        }
    }

    private static WriteNumberCtrl.WriteNumberInfo AddCheckpoints(SceneObject number, PenWay[] strokes)
    {
        List<int> starts = [], ends = [];
        foreach (var stroke in strokes)
        {
            var start = Add(number, "first", stroke, 0);
            start.isCrossedAgain = stroke.Passes(stroke.Points[0], NearAnEnd, 2 * NearAnEnd, stroke.Length);
            start.Object.All<StrokeHint>()[0].Show(stroke);
            starts.Add(start.Object.SiblingIndex);
            foreach (var way in Gates(stroke).Where(way => stroke == strokes[0] || IsClear(strokes[0], stroke.At(way))))
                Add(number, "gate", stroke, way);
            var end = Add(number, "last", stroke, stroke.Length);
            end.isCrossedAgain = stroke != strokes[^1] && strokes[^1].Passes(stroke.Points[^1], NearAnEnd, 0, strokes[^1].Length);
            ends.Add(end.Object.SiblingIndex);
        }
        return new()
        {
            childOfParent_Index = number.SiblingIndex,
            canBegin_Index = string.Join('_', starts),
            isPointerUp_Index = string.Join('_', ends),
        };
    }

    private static IsNum Add(SceneObject number, string template, PenWay stroke, float way)
    {
        var checkpoint = Library.Template("digits/" + template).Copy(number);
        checkpoint.Name = $"{checkpoint.SiblingIndex}";
        checkpoint.At = stroke.At(way);
        checkpoint.Turn = stroke.HeadingAt(way);
        return checkpoint.Get<IsNum>()!;
    }

    /// <summary>The second stroke shows its gates while the finger is still on the first.</summary>
    private static bool IsClear(PenWay first, Vector2 gate) => !first.Passes(gate, Near, 0, first.Length);

    private static IEnumerable<float> Gates(PenWay stroke)
    {
        for (var way = Apart; way < stroke.Length - Apart; way += Pointer.Stride)
        {
            var place = stroke.At(way);
            var turns = Vector2.Distance(stroke.At(way - 60), stroke.At(way + 60)) < 108;
            if (turns || stroke.Passes(place, Near, 0, way - Apart) || stroke.Passes(place, Near, way + Apart, stroke.Length))
                continue;
            yield return way;
            way += BetweenGates;
        }
    }
}
