namespace Zuzu;

/// <summary>The same story as <see cref="Canvas_Part8_3"/>, without a record of its end.</summary>
public sealed class Canvas_Part8_3_old : LeafStory<Canvas_Part8_3_old>
{
    protected override bool ReportsEnd => false;
}
