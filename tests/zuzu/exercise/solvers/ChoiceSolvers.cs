/*
 * Solves exercises in which cards, bridges or fruits are chosen by a tap. Err gives a wrong
 * choice, after any steps that must come before it; GoOn makes one right move and returns. What
 * has been chosen is read from the scene at each call, so the solvers keep no state of their own.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Cards belong together that are the same child of their rows.</summary>
public sealed class Canvas_Part3_1Solver : Solver<Canvas_Part3_1>
{
    private IReadOnlyList<SceneObject> Rows => At("ToggleSelect/GameGroup").Children;

    protected override bool Err() => Child.Refused(() =>
    {
        // The first row gives its first visible card and the second row its second, so the two do
        // not belong together.
        foreach (var (place, row) in Rows.Take(2).Index())
            Child.Pick(row.Children.Where(static card => card.Visible).ElementAt(place));
    });

    protected override void GoOn()
    {
        var cards = Rows.SelectMany(static row => row.Children).Where(static card => card.Visible).ToList();
        // A card that is already picked decides the partner; otherwise the first visible one does.
        // Without cards first is null, but then the search below has nothing to test.
        var first = cards.Find(IsPicked) ?? cards.FirstOrDefault();
        if (cards.Find(card => card.SiblingIndex == first!.SiblingIndex && !IsPicked(card)) is { } next)
            Child.Pick(next);
    }

    private static bool IsPicked(SceneObject card) => card.Get<Toggle>()!.IsOn;
}

public sealed class Canvas_Part7_5Solver : Solver<Canvas_Part7_5>
{
    protected override bool Err() => Child.Refused(() =>
        Child.Tap(Exercise.Object.All<BtnBridgeInfo>().First(static bridge => !bridge.isRight).Object));

    protected override void GoOn() =>
        Child.Tap(Exercise.Object.All<BtnBridgeInfo>().Single(static bridge => bridge.isRight).Object);
}

/// <summary>Cards of one number are picked; then the number is typed.</summary>
public sealed class ToggleSelect2Solver : Solver<ToggleSelect2>
{
    private SceneObject Popup => At("PopupWindow");

    /// <summary>The first help has opened the window.</summary>
    protected override bool Err() => Child.Refused(() => Child.Answer("1"));

    protected override void GoOn()
    {
        // The number can only be typed while the window is open, so this comes before the cards,
        // and any item in the window tells the number.
        if (Popup.Visible)
        {
            Child.Type($"{Popup.All<ToggleItem>(hidden: false)[0].number}");
            return;
        }
        var cards = Exercise.Object.All<ToggleItem>(hidden: false);
        var first = cards.Find(static card => card.Toggle.IsOn) ?? cards.FirstOrDefault();
        if (cards.Find(card => card.number == first!.number && !card.Toggle.IsOn) is { } next)
            Child.Pick(next.Object);
    }
}

public sealed class Canvas_Part8_1Solver : Solver<Canvas_Part8_1>
{
    private SceneObject? Yellow => At("yellowFruit").Children.FirstOrDefault(static fruit => fruit.Visible && int.TryParse(fruit.Name, out _));

    protected override bool Err()
    {
        // The green fruits come after the yellow ones, so these are tapped away first. The loop
        // ends only because a tapped fruit stops being visible or loses its numeric name.
        while (Yellow != null)
            GoOn();
        return Child.Refused(() => Child.Tap(At("greenFruit/1")));
    }

    protected override void GoOn()
    {
        Child.Tap(Yellow ?? At("greenFruit/5"));
        // Yellow looks at the scene anew, so the tap gets a second to take effect.
        Child.Hand.Wait(1);
    }
}

public sealed class Canvas_Part8_2Solver : Solver<Canvas_Part8_2>
{
    protected override bool Err() => Child.Refused(() => Child.Tap(At("redFruit/1")));

    protected override void GoOn()
    {
        Child.Tap(At("redFruit/3"));
        Child.Hand.Wait(1);
    }
}
