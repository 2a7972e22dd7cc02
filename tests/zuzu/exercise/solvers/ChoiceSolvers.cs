using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part3_1Solver : Solver<Canvas_Part3_1>
{
    protected override bool Err() => Child.Refused(() =>
    {
        foreach (var (place, row) in At("ToggleSelect/GameGroup").Children.Take(2).Index())
            Child.Pick(row.Children.Where(static card => card.Visible).ElementAt(place));
    });

    protected override void Solve()
    {
        var rows = At("ToggleSelect/GameGroup").Children;
        Child.MyTurn();
        while (rows[0].Children.FirstOrDefault(static card => card.Visible) is { } first)
        {
            foreach (var row in rows)
                Child.Pick(row.Children[first.SiblingIndex]);
            Child.Hand.WaitFor(() => !first.Visible);
        }
    }
}

public sealed class Canvas_Part7_5Solver : Solver<Canvas_Part7_5>
{
    protected override bool Err() => Child.Refused(() =>
        Child.Tap(Exercise.Object.All<BtnBridgeInfo>().First(static bridge => !bridge.isRight).Object));

    protected override void Solve() =>
        Child.Tap(Exercise.Object.All<BtnBridgeInfo>().Single(static bridge => bridge.isRight).Object);
}

public sealed class ToggleSelect2Solver : Solver<ToggleSelect2>
{
    /// <summary>The first help has opened the window.</summary>
    protected override bool Err() => Child.Refused(() => Child.Answer("1"));

    protected override void Solve()
    {
        var popup = At("PopupWindow");
        foreach (var alike in Exercise.Object.All<ToggleItem>(hidden: false).GroupBy(static card => card.number))
        {
            Child.MyTurn();
            foreach (var card in alike.Where(static card => !card.Toggle.IsOn))
                Child.Pick(card.Object);
            Child.Answer($"{alike.Key}");
            Child.Hand.WaitFor(() => !popup.Visible);
        }
    }
}

public sealed class Canvas_Part8_1Solver : Solver<Canvas_Part8_1>
{
    protected override bool Err()
    {
        TakeYellow();
        return Child.Refused(() => Child.Tap(At("greenFruit/1")));
    }

    protected override void Solve()
    {
        TakeYellow();
        Child.Tap(At("greenFruit/5"));
    }

    private void TakeYellow()
    {
        for (var fruit = 1; fruit <= 5; fruit++)
        {
            Child.Tap(At($"yellowFruit/{fruit}"));
            Child.Hand.Wait(0.3);
        }
    }
}

public sealed class Canvas_Part8_2Solver : Solver<Canvas_Part8_2>
{
    protected override bool Err() => Child.Refused(() => Child.Tap(At("redFruit/1")));

    protected override void Solve() => Child.Tap(At("redFruit/3"));
}
