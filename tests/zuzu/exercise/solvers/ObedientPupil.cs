using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>
/// Presses "?", looks where the finger goes, and does the same: taps where it stopped, or drags and draws along its way. Where help is,
/// it submits only when the finger shows it that button.
/// </summary>
public sealed class ObedientPupil(Hand hand, Random luck) : Pupil(hand)
{
    private const int FramesUntilNothingFollows = 12;

    /// <summary>A finger that is first seen so far to the left comes from "?", and acts only where it stops.</summary>
    private const float RoundButtons = 250;

    /// <summary>Closer points are the same place.</summary>
    private const float Near = 12;

    /// <summary>Where the tip is in the picture of the finger.</summary>
    private static readonly Vector2 tip = new(0.25f, 0.9f);

    private bool isLed = true;

    /// <summary>What the finger asked for last, and in which task, if the child has done nothing else since.</summary>
    private (int Task, Vector2 From, Vector2 To)? done;

    /// <summary>Where help can be asked for.</summary>
    private Vector2? Help => Hand.FindSpot(UIMenuControl.Inst?.Find("Btn_Help"));

    /// <summary>Asks until help leaves it to the child to find out, and from then on now and then.</summary>
    public override bool IsLed()
    {
        isLed = (isLed || luck.Next(2) == 0) && FollowsHelp();
        if (!isLed)
            done = null;
        return isLed;
    }

    public override void Submit()
    {
        if (Help == null)
            base.Submit();
        else if (!FollowsHelp())
            throw new StuckException("the answer is right, but help does not show the submit button");
    }

    private bool FollowsHelp()
    {
        if (Help is not { } button)
            return false;
        Hand.TapAt(button);
        var way = Look();
        if (way.Count == 0)
            return false;
        var taps = way[0].X < RoundButtons;
        var places = taps ? Stops(way) : ThereOnly(way);
        if (taps && places.Exists(IsKey))
            return false;
        if (done is { } last && last.Task == Hud.nowTaskIndex && IsNear(last.From, places[0]) && IsNear(last.To, places[^1]))
            throw new StuckException($"help asks again for what was done, at {last.To:0}");
        done = (Hud.nowTaskIndex, places[0], places[^1]);
        if (taps)
            places.ForEach(Tap);
        else
            Hand.Stroke(places, Clock.FrameStep);
        return true;
    }

    /// <summary>Looks on until nothing is shown any more: the way of the finger's tip, frame by frame.</summary>
    private List<Vector2> Look()
    {
        var way = new List<Vector2>();
        SceneObject? finger = null;
        for (var quiet = 0; quiet < FramesUntilNothingFollows; quiet = finger != null || Hud.IsMasked ? 0 : quiet + 1)
        {
            Hand.Frame();
            if (finger is not { Showing: true })
                finger = Engine.Current.Scenes.All<Picture>().Find(static each => each.Art?.Name == "ui/finger" && each.Object is { Showing: true, IsBeneath: false })?.Object;
            if (finger != null)
                way.Add(finger.ToScreen((tip - finger.Pivot) * finger.Extent));
        }
        return way;
    }

    /// <summary>Where the finger stopped or turned, each place once.</summary>
    private static List<Vector2> Stops(List<Vector2> way)
    {
        var stops = new List<Vector2>();
        for (var i = 1; i < way.Count; i++)
            if ((i + 1 == way.Count || Vector2.Dot(way[i] - way[i - 1], way[i + 1] - way[i]) < 1) && !stops.Exists(stop => IsNear(stop, way[i])))
                stops.Add(way[i]);
        return stops;
    }

    /// <summary>The way up to its farthest point, if it only leads back from there.</summary>
    private static List<Vector2> ThereOnly(List<Vector2> way)
    {
        var turn = way.IndexOf(way.MaxBy(place => Vector2.Distance(place, way[0])));
        var leadsBack = turn + turn / 2 < way.Count && IsNear(way[turn - turn / 2], way[turn + turn / 2]);
        return leadsBack ? way[..(turn + 1)] : way;
    }

    /// <summary>The finger passes keys to show that a number is to be typed, not which.</summary>
    private static bool IsKey(Vector2 place) => Hud.Trans_NumKeyboard.Showing
        && Hud.Trans_NumKeyboard.Children.Any(key => key.Visible && Vector2.Distance(key.ScreenMiddle, place) < key.Extent.X / 2);

    private static bool IsNear(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < Near;

    private void Tap(Vector2 place)
    {
        Hand.TapAt(place);
        Hand.Wait(0.3);
    }
}
