using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// The things that a panel's numbers count, laid out in ten-frames or in rows. Its children are the kinds of things.
/// </summary>
/// <remarks>
/// The name of a child says how many there are of it ("10-a"); they follow each other in the order of the children.
/// </remarks>
public sealed class Tally : Component
{
    /// <summary>How many things stand in a row.</summary>
    public string across = "5";

    /// <summary>The way from one thing to the next in its row, and to the next row.</summary>
    public Vector2 step = Vector2.One;

    /// <summary>The way from one ten-frame to the next; none for plain rows, which are centred on the object.</summary>
    public Vector2 nextFrame;

    public void Show(Func<string, int> valueOf)
    {
        var things = Object.Children.SelectMany(kind => Enumerable.Repeat(kind, valueOf(kind.Name))).ToList();
        var columns = Math.Max(1, valueOf(across));
        var isFramed = nextFrame != Vector2.Zero;
        var perFrame = isFramed ? 10 : Math.Max(1, things.Count);
        var middle = new Vector2(Math.Min(columns, perFrame) - 1, (perFrame - 1) / columns) / 2;
        foreach (var (number, kind) in things.Index())
        {
            var (frame, place) = Math.DivRem(number, perFrame);
            var thing = kind.Copy(Object);
            thing.At = frame * nextFrame + (new Vector2(place % columns, place / columns) - middle) * step;
            thing.Visible = true;
        }
    }
}
