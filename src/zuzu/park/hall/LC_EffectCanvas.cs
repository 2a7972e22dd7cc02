using Stage;

namespace Zuzu;

/// <summary>Lies over all pages of the hall's scene: the sparkle of taps, and the pages that cover everything.</summary>
public sealed class LC_EffectCanvas : SingleFrameworkWithTemplate<LC_EffectCanvas>
{
    [Stored(Required = true)]
    public LC_ClickEffect click_effect { get; set; } = null!;

    /// <summary>Null while the counters are hidden.</summary>
    public LC_TopAmountBar? lc_TopAmountBar => LC_TopAmountBar.Inst;
}
