namespace Zuzu;

/// <inheritdoc/>
public sealed class Canvas_Part8_3 : LeafStory<Canvas_Part8_3>
{
    protected override bool ReportsEnd => true;
}
