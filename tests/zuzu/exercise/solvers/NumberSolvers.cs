using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>For exercises that ask for nothing but the rows of their number panel.</summary>
public abstract class RowSolver<T> : Solver<T> where T : Component
{
    protected InputNumbers Panel => At("NumPanel").Get<InputNumbers>()!;

    protected override void Solve() => Child.Answer(Panel);

    protected override bool Err() => Child.Refused(() => Child.AnswerWrongly(Panel.list_numberList[0]));
}

public sealed class Canvas_Part5_4Solver : RowSolver<Canvas_Part5_4>;
public sealed class Canvas_Part7_1Solver : RowSolver<Canvas_Part7_1>;
public sealed class Canvas_Part7_8Solver : RowSolver<Canvas_Part7_8>;
public sealed class Canvas_Part8_3Solver : RowSolver<Canvas_Part8_3>;
public sealed class Canvasl_Part8_3Solver : RowSolver<Canvasl_Part8_3>;
public sealed class Canvas_Part8_5Solver : RowSolver<Canvas_Part8_5>;

public sealed class Canvas_Part3_2Solver : RowSolver<Canvas_Part3_2>
{
    protected override bool Err()
    {
        foreach (var animal in At("TapBtnPanel/Tap/ToggleGroup").Children.Take(3))
            Child.Pick(animal);
        return base.Err();
    }

    protected override void Solve()
    {
        foreach (var round in Panel.list_numberList.Chunk(2))
        {
            foreach (var animal in At("TapBtnPanel/Tap/ToggleGroup").Children.Take(int.Parse(round[0].str_needNums)))
                Child.Pick(animal);
            Array.ForEach(round, Child.Answer);
        }
    }
}

public sealed class Canvas_Part3_3Solver : RowSolver<Canvas_Part3_3>
{
    protected override void Solve()
    {
        base.Solve();
        Child.Hand.WaitFor($"{At("LastNumTaskPanel")}");
        foreach (var partner in "4321")
            Child.Answer($"{partner}");
    }
}

public sealed class Canvas_Part5_6Solver : Solver<Canvas_Part5_6>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void Solve()
    {
        foreach (var (place, field) in At("NumPanel/InputGroup").Children.Index())
        {
            var first = place / 2 + 1;
            Child.Type($"{(place % 2 == 0 ? first : 6 - first)}", field);
        }
        Child.Submit();
    }
}

public sealed class FillingWithNumbersSolver : Solver<FillingWithNumbers>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void Solve()
    {
        foreach (var row in Exercise.list_numberList)
        {
            foreach (var (place, number) in row.list_inputIndex.Zip(row.list_needNums))
                Child.Type($"{number}", At("Cell5/InputFieldGroup").Children[row.ShapeIndex].Children[0].Children[place], At("Cell8/NumberGroup"));
            Child.Submit();
        }
    }
}
