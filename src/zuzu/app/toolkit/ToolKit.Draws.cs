using Stage;

namespace Zuzu;

/// <content>Drawing lots.</content>
public static partial class ToolKit
{
    /// <summary>A whole number from <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public static int Random(int min, int max) => Engine.Luck.Next(min, max);

    public static float Random(float min, float max) => min + Engine.Luck.NextSingle() * (max - min);

    /// <summary>The same things in any order.</summary>
    public static T[] Shuffled<T>(IEnumerable<T> things)
    {
        var all = things.ToArray();
        Engine.Luck.Shuffle(all);
        return all;
    }

    /// <summary>Draws from a pot that holds each number of the range once, both ends included, and is filled again when it is empty.</summary>
    public static int LimetRandom(ref List<int>? list, int min, int max)
    {
        list ??= [];
        if (list.Count == 0)
            list.AddRange(Enumerable.Range(min, max - min + 1));
        var place = Random(0, list.Count);
        var drawn = list[place];
        list.RemoveAt(place);
        return drawn;
    }
}
