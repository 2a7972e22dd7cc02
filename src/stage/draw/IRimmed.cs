using SkiaSharp;

namespace Stage;

/// <summary>Something that is drawn with a coloured rim around its shape.</summary>
public interface IRimmed
{
    /// <summary>Clear for none.</summary>
    SKColor Rim { get; set; }

    /// <summary>How far the rim reaches out.</summary>
    float RimWidth { get; set; }
}
