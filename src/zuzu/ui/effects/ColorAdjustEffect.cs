using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Makes the screen paler or more colourful, and bends it as if it were seen through patterned glass.</summary>
public sealed class ColorAdjustEffect() : PostEffectBase("colour-adjust")
{
    /// <summary>0 is grey, 1 as it is.</summary>
    [Stored]
    public float saturation
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = 1;

    /// <summary>The pattern: its red bends sideways, its green upwards. Without one the screen stays as it is.</summary>
    public Art? BumpMap;

    protected override void OnRenderImage(SKImage source, SKCanvas destination)
    {
        if (BumpMap == null || _Material is not { } material)
        {
            Copy(source, destination);
            return;
        }
        float longer = Math.Max(source.Width, source.Height);
        material.Set("_satCount", saturation);
        material.Set("_scaleX", source.Width / longer);
        material.Set("_scaleY", source.Height / longer);
        material.Set("_BumpTex", BumpMap);
        material.Draw(source, destination, SKRect.Create(source.Width, source.Height));
    }
}
