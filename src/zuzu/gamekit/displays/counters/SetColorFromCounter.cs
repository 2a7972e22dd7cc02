using Stage;

namespace Zuzu;

/// <summary>Colours a picture or a text by how far a counter is between its limits.</summary>
public abstract class SetColorFromCounter<TC> : SetFromCounterNormalisedAmount<TC> where TC : Visual
{
    [Stored(Required = true)]
    public Gradient? Gradient { get; set; }

    protected override void AssignAmount(TC component, float normalisedAmount) => component.Ink = Gradient!.At(normalisedAmount);
}

public class SetImageColorFromCounter : SetColorFromCounter<Picture>;
public class SetSpriteRendererColorFromCounter : SetColorFromCounter<Picture>;
public class SetSceneSpriteColorFromCounter : SetColorFromCounter<Picture>;
public class SetTextColorFromCounter : SetColorFromCounter<Label>;
