/*
 * Solves exercises with a number panel, with buttons to press in order, and with a line to draw.
 * The last two read the right path from their board, as indexes or names joined by "_", and submit
 * when the board has recorded it.
 */
using System.Globalization;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part7_2Solver : Solver<Canvas_Part7_2>
{
    protected override void GoOn() => Fill(Exercise.inputNumber);

    protected override bool Err() => Child.Refused(() => Child.AnswerWrongly(Exercise.inputNumber.list_numberList[0]));
}

public sealed class Canvas_Part7_3Solver : Solver<Canvas_Part7_3>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void GoOn()
    {
        var board = At("BtnManager").Get<BtnClickManager>()!;
        // The count of pressed buttons is the index of the next step: for "3_1_4" with one pressed
        // it is 1. Past the end there is null, and the answer is submitted.
        if (board.strNeedIndex.Split('_').ElementAtOrDefault(board.List_pressBtn.Count) is { } next)
            Child.Pick(At("BtnManager/BtnGroup").Children[int.Parse(next, CultureInfo.InvariantCulture)]);
        else
            Child.Submit();
    }
}

public sealed class Canvas_Part7_3_oldSolver : Solver<Canvas_Part7_3_old>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void GoOn()
    {
        var board = At("DrawLineManager").Get<Part7_DrawLineManager>()!;
        // The whole path is one stroke. If it leaves no line, the next call draws it again.
        if (board.List_drawLine.Count == 0)
            Child.Draw(Array.ConvertAll(board.strRightPath.Split('_'), number => At($"DrawLineManager/DrawLineGroup/{number}")));
        else
            Child.Submit();
    }
}
