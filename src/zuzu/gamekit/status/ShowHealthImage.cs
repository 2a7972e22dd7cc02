/*
 * Keeps a health picture in step with the player: each health message sets how far the picture is
 * filled and which colour it has. The first frame sends the current health through the same
 * method, so the picture is right before any change.
 */
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Fills the picture beside it as far as the player is healthy, and tints it on the way round the colour circle.</summary>
public class ShowHealthImage : RunOnMessage<HealthChangedMessage>
{
    private const float Circle = 360;

    public SKColor HealthTintFull = SKColors.White;
    public SKColor HealthTintEmpty = SKColors.White;

    public override bool RunMethod(HealthChangedMessage message)
    {
        var picture = Get<Picture>() ?? throw new InvalidOperationException($"'{Object}' has no picture to show health on");
        picture.Amount = message.NewHealth;
        // Only the tint needs the clamp, as it blends between two colours; the amount above gets
        // the health as it came.
        picture.Ink = Tint(Math.Clamp(message.NewHealth, 0, 1));
        return true;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (GameManager.Instance?.Player is { Health: var health })
            RunMethod(new(health, health));
    }

    private SKColor Tint(float health)
    {
        HealthTintEmpty.ToHsv(out var emptyHue, out var emptySaturation, out var emptyValue);
        HealthTintFull.ToHsv(out var fullHue, out var fullSaturation, out var fullValue);
        // The remainder lies between -180 and 180, so the hue takes the shorter way: from 350 to
        // 10 the difference of -340 becomes 20.
        var shorterArc = MathF.IEEERemainder(fullHue - emptyHue, Circle);
        // Adding a full circle keeps the hue from going negative: from 10 towards 350 the arc is
        // -20, and at full health 10 - 20 + 360 gives 350.
        return SKColor.FromHsv(
            (emptyHue + shorterArc * health + Circle) % Circle,
            float.Lerp(emptySaturation, fullSaturation, health),
            float.Lerp(emptyValue, fullValue, health),
            (byte)MathF.Round(float.Lerp(HealthTintEmpty.Alpha, HealthTintFull.Alpha, health)));
    }
}
