using Stage;

namespace Zuzu;

/// <summary>Writes a number on each of its children, so that a lesson gives a whole board in one line.</summary>
public sealed class CellNumbers : Component
{
    [Stored(Required = true)]
    public int[] Numbers { get; set; } = [];

    protected override void OnCreated()
    {
        foreach (var (label, number) in Object.All<Label>().Zip(Numbers))
            label.Text = $"{number}";
    }
}
