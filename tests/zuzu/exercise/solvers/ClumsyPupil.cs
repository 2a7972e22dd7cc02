using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>
/// Slips in most of what it does, notices it, and does the right thing. Where a slip would be judged at once it makes none: it types another
/// digit only where there is a button to submit it, lets go of a piece only where nothing keeps it, and leaves alone what has led on.
/// </summary>
public sealed class ClumsyPupil(Hand hand, Random luck) : Pupil(hand)
{
    private const double SlipShare = 0.75;
    private const double LongerThanADoubleTap = 0.4;
    private const int MostDeletions = 4;

    private readonly List<SceneObject> picked = [];
    private readonly List<string> slips = [];

    /// <summary>All slips so far, for whoever reads a failure.</summary>
    public override string ToString() => $"a child that {string.Join(", ", slips)}";

    /// <summary>The finger slides off first.</summary>
    public override void Tap(SceneObject thing)
    {
        MyTurn();
        if (Slip($"slid off {thing.Name}"))
            SlideOff(thing);
        base.Tap(thing);
    }

    /// <summary>Puts one of those that it has picked back, and picks it again.</summary>
    public override void Pick(SceneObject thing)
    {
        PickSlowly(thing);
        picked.Add(thing);
        var one = picked[luck.Next(picked.Count)];
        if (!IsOpen(one) || !Slip($"put {one.Name} back"))
            return;
        PickSlowly(one);
        PickSlowly(one);
    }

    /// <summary>Lets go of it on the way, or lifts it once more from its place.</summary>
    public override void Carry(SceneObject piece, SceneObject place)
    {
        MyTurn();
        LetGoOnTheWay(piece, place);
        Hand.WaitFor(() => Hand.FindSpot(piece) != null);
        var home = Hand.FindSpot(piece)!.Value;
        var held = Engine.Current.Input.Meet(home)!;
        while (held != piece && held.Parent != piece)
            held = held.Parent!;
        base.Carry(piece, place);
        if (!IsOpen(held) || !Slip($"took {piece.Name} back"))
            return;
        Hand.Drag(Hand.FindSpot(held)!.Value, home);
        base.Carry(piece, place);
    }

    /// <summary>Lets go of the line on the way, and always begins at the other end, or the solver would just try the usual one next.</summary>
    public override void Join(SceneObject one, SceneObject other)
    {
        MyTurn();
        LetGoOnTheWay(other, one);
        base.Join(other, one);
    }

    /// <summary>Lifts the finger too early, or begins at the other end. The next stroke may only wipe that one away, so there is a third.</summary>
    public override void Draw(SceneObject[] things)
    {
        var passed = luck.Next(2, things.Length);
        slips.Add($"drew through {passed} things");
        base.Draw(luck.Next(2) == 0 ? things[..passed] : [.. things.Reverse().Take(passed)]);
        base.Draw(things);
        base.Draw(things);
    }

    /// <summary>Lifts the finger in a stroke, or begins at its end. Then it writes the whole digit again.</summary>
    public override void Write(SceneObject digit)
    {
        var stroke = luck.Next(Penman.StrokesOf(digit).Length);
        if (Slip($"broke off stroke {stroke + 1} of {digit.Name}"))
        {
            for (var written = 0; written < stroke; written++)
                Pen.Write(digit, written);
            var isReversed = stroke == 0 && luck.Next(2) == 0; // done to a later one, it leaves those before it as they are
            (Pen with { Stretch = isReversed ? (1, 0) : (0, 0.2f + 0.6f * luck.NextSingle()) }).Write(digit, stroke);
        }
        base.Write(digit);
    }

    /// <summary>Pushes another one, and all back again.</summary>
    public override void Push(string bead, Vector2 way)
    {
        var side = bead[..bead.LastIndexOf('/')];
        var other = luck.Next(Hand.Find(side).Children.Count);
        if (Slip($"pushed bead {other}"))
        {
            base.Push($"{side}/{other}", way);
            base.Push($"{side}/0", -way);
        }
        base.Push(bead, way);
    }

    /// <summary>Types another digit, and deletes it or taps its field, so that the right one takes its place.</summary>
    protected override void Type(char digit, SceneObject keypad, Field? field)
    {
        if (field == null || !Hud.Btn_Submit.Object.Showing)
        {
            if (Slip($"slid off the {digit}"))
                SlideOff(keypad.Find($"{digit}")!);
        }
        else if ((digit - '0' + luck.Next(1, 10)) % 10 is var other && Slip($"typed {other} for {digit}"))
        {
            var before = field.Text;
            Hand.Tap($"{keypad}/{other}");
            if (field.Limit == 1 && luck.Next(2) == 0)
                Hand.Tap($"{field.Object}");
            else
                for (var deletions = 0; field.Text != before && deletions < MostDeletions; deletions++)
                    Hand.Tap($"{keypad}/Delete");
        }
        base.Type(digit, keypad, field);
    }

    private bool Slip(string what)
    {
        if (luck.NextDouble() >= SlipShare)
            return false;
        slips.Add(what);
        return true;
    }

    private bool IsOpen(SceneObject thing) => !Hud.IsMasked && Hand.FindSpot(thing) != null;

    private void SlideOff(SceneObject thing) => Hand.Drag($"{thing}", new Vector2(0, thing.Extent.Y + 30));

    private void PickSlowly(SceneObject thing)
    {
        base.Pick(thing);
        Hand.Wait(LongerThanADoubleTap);
    }

    private void LetGoOnTheWay(SceneObject from, SceneObject to)
    {
        var way = (0.2f + 0.6f * luck.NextSingle()) * (to.ScreenMiddle - from.ScreenMiddle);
        if (!IsKept(from.ScreenMiddle + way) && Slip($"let go of {from.Name}"))
            Hand.Drag($"{from}", way);
    }

    /// <summary>What keeps a piece or a line has a tag.</summary>
    private static bool IsKept(Vector2 spot)
    {
        var under = Engine.Current.Input.Meet(spot);
        while (under is { Tag: "" })
            under = under.Parent;
        return under != null;
    }
}
