using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays with a balance.</summary>
public abstract class BalanceTest : ExerciseTest
{
    protected abstract string Path { get; }

    protected BalanceTool Tool => Get<BalanceTool>(Path);
    protected string Beam => $"{Path}/DragPanel/AtWillDragPanel/DragTargetGroup/Image_balance";

    /// <summary>The row as the child reads it; an empty box is "x".</summary>
    protected string Row => string.Concat(Find(Path).All<EquationRow>()[0].Object.All<global::Stage.Label>(hidden: false)
        .Select(static box => box.Text == "" ? "x" : box.Text));

    protected void Listen()
    {
        WaitFor(() => !Tool.IsMasked);
        Wait(1.1);
    }

    /// <summary>Drags a weight to a peg such as "L3" or "R9".</summary>
    protected void Hang(int weight, string peg)
    {
        Drag($"{Find(Path).FindDeep($"Weight{weight}")}", Peg(peg));
        Wait(0.8);
    }

    protected void HangAll(string pegs)
    {
        foreach (var (weight, peg) in pegs.Split(' ').Index())
            Hang(weight, peg);
    }

    protected string Peg(string peg) => $"{Beam}/{(peg[0] == 'L' ? "Target_Left" : "Target_right")}/{peg[1]}";
}
