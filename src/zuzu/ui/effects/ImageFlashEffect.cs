using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Sets up the light that sweeps over a picture.</summary>
public sealed class ImageFlashEffect : Component
{
    private const float UsualWidth = 0.35f, LeastPause = 0.5f;

    /// <summary>The light, on the same object.</summary>
    public Shine? Material;

    /// <summary>Takes the place of the object's own picture.</summary>
    public Art? OverrideTexture;

    /// <summary>Width and brightness of the light, as multiples of the usual ones.</summary>
    public float Scale = 1, Power = 1;

    /// <summary>Degrees between the band of light and the lower edge.</summary>
    public float Angle = 45;

    /// <summary>Seconds of one sweep, and from its beginning to that of the next.</summary>
    public float Duration = 1, Interval = 3;

    /// <summary>Moves the sweep to the right, in widths of the picture.</summary>
    public float OffSet;

    public SKColor Color = SKColors.White;

    /// <summary>To be called when a field was changed.</summary>
    public void UpdateParam()
    {
        if (Material == null)
            Log.Warning("Metarial is miss");
        else if (Get<Picture>() is { } picture)
            Light(picture, Material);
        else
            Log.Error($"ImageFlashEffect of '{Object}' needs a picture");
    }

    protected override void OnCreated() => UpdateParam();

    private void Light(Picture picture, Shine light)
    {
        picture.Art = OverrideTexture ?? picture.Art;
        if (Duration > Interval)
        {
            Log.Warning("ImageFlashEffect.UpdateParam:Duration need less Interval");
            Interval = Duration + LeastPause;
        }
        (light.Ink, light.Power, light.Width, light.Offset) = (Color, Power, UsualWidth * Scale, OffSet);
        (light.Angle, light.Seconds, light.Pause) = (Angle, Duration, Interval - Duration);
    }
}
