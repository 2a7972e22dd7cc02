using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>How a card says that it does not belong to those chosen before it.</summary>
internal static class WrongCard
{
    /// <summary>The card around the mark shakes, and nothing can be pressed while the mark flashes.</summary>
    public static void Show(Picture mark)
    {
        var card = mark.Object.Parent!;
        UIMenuControl.Instance.Cover();
        GameSounds.Wrong();
        Engine.Current.Motions.CompleteAll(card);
        card.Shake(10, 1);
        mark.InkTo(SKColors.White, 0.1).Ease(Easing.Linear).Legs(4)
            .Then(static () =>
            {
                UIMenuControl.Inst?.Uncover();
                UIMenuControl.Inst?.PlayWrongAudioTip();
            });
    }
}
