using Stage;

namespace Zuzu;

/// <summary>Fills a picture as far as a counter is between its limits.</summary>
public class SetImageFillFromCounter : GameItemContextBaseSelectableTypeRunnableCounter
{
    public override void RunMethod(bool isStart = true)
    {
        if (CounterReference is { } counter)
            Get<Picture>()?.Amount = counter.GetNormalisedAmount();
    }
}
