using SkiaSharp;

namespace Zuzu;

/// <summary>The colours that a game's scene gives the sums on its track.</summary>
public interface IQuestionColours
{
    /// <summary>Of a sum that waits for its answer.</summary>
    SKColor NowUnUsedQuestionColor { get; }

    /// <summary>Of a sum that has become track.</summary>
    SKColor NowUsedQuestionColor { get; }
}
