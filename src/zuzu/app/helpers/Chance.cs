namespace Zuzu;

/// <summary>Draws from lists.</summary>
internal static class Chance
{
    public static T OneOf<T>(IReadOnlyList<T> items) => items[ToolKit.Random(0, items.Count)];

    /// <summary>Draws an item and removes it.</summary>
    public static T TakeFrom<T>(List<T> items)
    {
        var place = ToolKit.Random(0, items.Count);
        var item = items[place];
        items.RemoveAt(place);
        return item;
    }

    /// <summary>A place in the list, each as often as its share of all weights; -1 when nothing weighs anything.</summary>
    public static int ByWeight(List<int> weights)
    {
        var left = ToolKit.Random(0, Math.Max(1, weights.Sum()));
        return weights.FindIndex(weight => (left -= weight) < 0);
    }

    /// <summary>The weighted place if there is one, else any of so many.</summary>
    public static int OrAny(int weighted, int count) => weighted >= 0 ? weighted : ToolKit.Random(0, count);
}
