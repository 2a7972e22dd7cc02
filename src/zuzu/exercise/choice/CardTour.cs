using Stage;

namespace Zuzu;

/// <summary>The finger goes from card to card.</summary>
internal static class CardTour
{
    private const double StepSeconds = 0.8;

    /// <param name="cards">What it visits.</param>
    /// <param name="finger">The finger of the help button.</param>
    /// <param name="isFirst">It is the first help, which ticks cards itself while the child looks on.</param>
    /// <param name="mostTicks">How many of them at most.</param>
    public static Motion Over(IEnumerable<SceneObject> cards, SceneObject finger, bool isFirst, int mostTicks)
    {
        var hud = UIMenuControl.Instance;
        var tour = new Sequence(finger);
        foreach (var (place, card) in cards.Index())
        {
            tour.Append(finger.MoveScreenTo(card.ScreenAt, StepSeconds));
            if (isFirst && place < mostTicks)
                tour.Call(() => card.Get<Toggle>()!.IsOn = true);
        }
        if (!isFirst)
            return hud.Point(tour);
        hud.SetFingerActiveOnGuide(isShowFinger: true, null, isSetParent: true);
        hud.Cover(saysWait: true);
        return tour.Then(() =>
        {
            hud.Uncover();
            hud.HideFinger();
        });
    }
}
