using Stage;

namespace Zuzu;

/// <summary>Fills a picture as far as a counter is between its limits.</summary>
public class SetImageFillFromCounter : SetFromCounterNormalisedAmount<Picture>
{
    protected override void AssignAmount(Picture component, float normalisedAmount) => component.Amount = normalisedAmount;
}
