/*
 * Solves exercises that ask for typed numbers. RowSolver fills the rows of a number panel, and its
 * derived solvers put other steps before or after by overriding GoOn and calling the base for the
 * rows. The two solvers at the end find their fields themselves, fill in one a call, and submit
 * when none is left to do.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>For exercises that ask for nothing but the rows of their number panel.</summary>
public abstract class RowSolver<T> : Solver<T> where T : Component
{
    protected InputNumbers Panel => At("NumPanel").Get<InputNumbers>()!;

    protected override void GoOn() => Fill(Panel);

    /// <summary>
    /// The last digit of the first row is made wrong, so this has to come while that row is being
    /// asked for.
    /// </summary>
    protected override bool Err() => Child.Refused(() => Child.AnswerWrongly(Panel.list_numberList[0]));
}

public sealed class Canvas_Part5_4Solver : RowSolver<Canvas_Part5_4>;
public sealed class Canvas_Part7_1Solver : RowSolver<Canvas_Part7_1>;
public sealed class Canvas_Part7_8Solver : RowSolver<Canvas_Part7_8>;
public sealed class Canvas_Part8_3Solver : RowSolver<Canvas_Part8_3>;
public sealed class Canvasl_Part8_3Solver : RowSolver<Canvasl_Part8_3>;
public sealed class Canvas_Part8_5Solver : RowSolver<Canvas_Part8_5>;

/// <summary>As many animals are woken as the first of two rows says.</summary>
public sealed class Canvas_Part3_2Solver : RowSolver<Canvas_Part3_2>
{
    private IEnumerable<Toggle> Animals => At("TapBtnPanel/Tap/ToggleGroup").Children.Select(static animal => animal.Get<Toggle>()!);

    protected override bool Err()
    {
        // Three calls wake three animals if the first row asks for at least three; with fewer,
        // GoOn would already begin to fill the row.
        for (var woken = 0; woken < 3; woken++)
            GoOn();
        return base.Err();
    }

    protected override void GoOn()
    {
        // Row / 2 * 2 rounds down to the first row of the pair: rows 2 and 3 both look at row 2.
        if (Animals.Count(static animal => animal.IsOn) < int.Parse(Panel.list_numberList[Panel.Row / 2 * 2].str_needNums))
            Child.Pick(Animals.First(static animal => !animal.IsOn).Object);
        else
            base.GoOn();
    }
}

/// <summary>After the rows the partners of 1, 2, 3 and 4 are asked for.</summary>
public sealed class Canvas_Part3_3Solver : RowSolver<Canvas_Part3_3>
{
    protected override void GoOn()
    {
        // Each number and its partner make 5. A missing or hidden panel means that the rows are
        // still to be filled.
        if (At("LastNumTaskPanel") is { Visible: true } partners)
            Fill(partners.All<Field>(hidden: false), ["4", "3", "2", "1"]);
        else
            base.GoOn();
    }
}

public sealed class Canvas_Part5_6Solver : Solver<Canvas_Part5_6>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void GoOn()
    {
        var fields = At("NumPanel/InputGroup").All<Field>();
        // Fields come in pairs that add up to 6. An empty one at an even place gets 1, the one
        // after it 6 - 1 = 5; if the first already holds a 2, its partner gets 4.
        if (fields.FindIndex(static field => field.Text == "") is >= 0 and var place)
            Child.Type($"{(place % 2 == 0 ? 1 : 6 - fields[place - 1].Number())}", fields[place].Object);
        else
            Child.Submit();
    }
}

public sealed class FillingWithNumbersSolver : Solver<FillingWithNumbers>
{
    protected override bool Err() => Child.Refused(Child.Submit);

    protected override void GoOn()
    {
        // The one visible tip tells the row by its place among the tips; none or several would
        // throw.
        var row = Exercise.list_numberList[At("Cell5/TipsGroup").Children.Single(static tip => tip.Visible).SiblingIndex];
        foreach (var (place, number) in row.list_inputIndex.Zip(row.list_needNums))
        {
            var field = At("Cell5/InputFieldGroup").Children[row.ShapeIndex].Children[0].Children[place];
            // Fields that already hold their number are passed over, so the submit below is
            // reached only when all are right.
            if (field.Get<Field>()!.Text == $"{number}")
                continue;
            // These fields have a keypad of their own, so it is passed along in place of the
            // common one.
            Child.Type($"{number}", field, At("Cell8/NumberGroup"));
            return;
        }
        Child.Submit();
    }
}
