using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The card that a lesson gives as a reward: it drops in, and the story goes on when the child takes it.</summary>
public sealed class CardControl : Component
{
    private const double FallSeconds = 1.2;

    /// <summary>Plays when the card is taken.</summary>
    public Timeline? timeline;

    [Child("CardGroup/CardAnim/Image")] private Picture card = null!;
    [Child("CardGroup/CardAnim/Image")] private Button button = null!;

    private Motion? fall;

    /// <summary>Lets the card drop in from above.</summary>
    public void BeginAnim()
    {
        var thing = card.Object;
        fall?.Kill();
        button.Interactable = false;
        thing.LocalAt = thing.LocalAt with { Y = Engine.Screen.Size.Y / 1.5f };
        (thing.Turn, thing.Scale, thing.Visible) = (0, new(0.2f), true);
        fall = new Sequence(thing).Pause(0.05)
            .Append(thing.MoveLocalTo(thing.LocalAt with { Y = 0 }, FallSeconds).Ease(Easing.Linear))
            .Join(thing.ScaleTo(1, FallSeconds).Ease(Easing.OutBack))
            .Join(thing.ShakeTurn(90, FallSeconds))
            .Then(() => button.Interactable = true);
    }

    public void EndAnimGetCard()
    {
        timeline?.Play();
        Object.Visible = false;
    }

    protected override void OnCreated() => button.Clicked.Add(EndAnimGetCard);

    protected override void OnShown() => button.Interactable = card.Object.Visible = false;

    /// <summary>A lesson without a card of its own leaves the picture as it is.</summary>
    protected override void OnFirstFrame()
    {
        if (GameManager.Instance?.Worlds.Selected is not { } lesson)
            return;
        var own = $"Sprites/CardSprites/Card_{lesson.number}";
        if (Library.HasArt(own))
            (card.Art, card.Object.Size) = (Library.Art(own), Vector2.Zero);
    }

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.M))
            BeginAnim();
    }
}
