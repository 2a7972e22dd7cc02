/*
 * Solves three kinds of game: a bridge of planks, a comparison of two amounts, and a race over
 * leaves. The bridge and the comparison work out their moves from what the scene holds, while the
 * race follows a fixed table.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Lays a plank, and then the one that it lacks.</summary>
public sealed class Canvas_Part6_3Solver : Solver<Canvas_Part6_3>
{
    private IEnumerable<BridgeInfo> Waiting => At("ClickPanel/Image_Wait").All<BridgeInfo>();

    protected override bool Err() => Child.Refused(() =>
    {
        // ToList settles on the two shortest planks before the first one leaves the waiting ones.
        foreach (var plank in Waiting.OrderBy(static plank => plank.BridgeLength).Take(2).ToList())
            Lay(plank);
    });

    protected override void GoOn()
    {
        var laid = At("ClickPanel/Image_Grid").All<BridgeInfo>().Sum(static plank => plank.BridgeLength);
        // Any plank may begin; the second must bring the length to 8, so after a 3 only a 5 is
        // laid.
        if (Waiting.FirstOrDefault(plank => laid == 0 || laid + plank.BridgeLength == 8) is { } plank)
            Lay(plank);
    }

    private void Lay(BridgeInfo plank)
    {
        Child.Carry(plank.Object, At("ClickPanel/Image_Grid"));
        Child.Hand.Wait(0.2);
    }
}

/// <summary>Compares the two amounts itself, and so checks the answers that a scene has written down.</summary>
public sealed class Canvas_part9_1Solver : Solver<Canvas_part9_1>
{
    private int Difference => Amount("LeftStone") - Amount("RightStone");

    /// <summary>
    /// The buttons stand for left greater, equal and right greater. With 5 against 3 the right one
    /// is 1 - 1 = 0 and this one 1 + 1 = 2; with equal amounts it is 0 instead of 1.
    /// </summary>
    protected override bool Err() => Child.Refused(() => Child.Tap(At("GameGroup/Emitter").Children[1 + (Difference > 0 ? 1 : -1)]));

    protected override void GoOn() => Child.Tap(At("GameGroup/Emitter").Children[1 - Math.Sign(Difference)]);

    private int Amount(string name)
    {
        var stone = At($"GameGroup/Task/TaskNumber/{name}");
        // Where the text is no number, the visible dots are counted.
        return Typed.Number(stone.Find<Label>("Text")!.Text)
            ?? stone.Find("PointGroup")!.Children.Count(static dot => dot.Visible);
    }
}

public abstract class LeafRaceSolver<T> : Solver<T> where T : LeafRace<T>, new()
{
    /// <summary>
    /// The leaf to tap, by _nowState: state 2 takes leaf 6. Leaf 0 is not among them, so Err can
    /// use it.
    /// </summary>
    private static readonly int[] leaves = [7, 2, 6, 8];

    protected override bool Err()
    {
        Child.Hand.WaitFor(() => Exercise.RightLeaf != null);
        return Child.Refused(() => Child.Tap(At("GamePanel/LeafBtnGroup/0")));
    }

    protected override void GoOn()
    {
        if (Exercise.RightLeaf != null)
            Child.Tap(At($"GamePanel/LeafBtnGroup/{leaves[Exercise._nowState]}"));
    }
}

public sealed class Canvas_Part8_4Solver : LeafRaceSolver<Canvas_Part8_4>;
public sealed class Canvas_Part8_4_oldSolver : LeafRaceSolver<Canvas_Part8_4_old>;
