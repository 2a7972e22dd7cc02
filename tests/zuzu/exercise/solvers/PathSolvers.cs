using System.Globalization;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part7_2Solver : Solver<Canvas_Part7_2>
{
    protected override void Solve() => Child.Answer(Exercise.inputNumber);

    protected override bool Err() => Child.Refused(() => Child.AnswerWrongly(Exercise.inputNumber.list_numberList[0]));
}

public sealed class Canvas_Part7_3Solver : Solver<Canvas_Part7_3>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void Solve()
    {
        var board = At("BtnManager").Get<BtnClickManager>()!;
        Child.MyTurn();
        foreach (var index in board.strNeedIndex.Split('_').Skip(board.List_pressBtn.Count))
            Child.Pick(At("BtnManager/BtnGroup").Children[int.Parse(index, CultureInfo.InvariantCulture)]);
        Child.Submit();
    }
}

public sealed class Canvas_Part7_3_oldSolver : Solver<Canvas_Part7_3_old>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void Solve()
    {
        var numbers = At("DrawLineManager").Get<Part7_DrawLineManager>()!.strRightPath.Split('_');
        Child.Draw(Array.ConvertAll(numbers, number => At($"DrawLineManager/DrawLineGroup/{number}")));
        Child.Submit();
    }
}
