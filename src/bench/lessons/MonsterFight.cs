using Zuzu;

namespace Bench;

/// <summary>Frames while the monster is hit, on a page full of shapes.</summary>
internal static class MonsterFight
{
    private const int Blows = 5;
    private const int FramesOfABlow = 72;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/exercises/Sorting");
        for (var i = 0; i < 120; i++)
            app.Frame();
        var frames = new List<double>();
        for (var blow = 0; blow < Blows; blow++)
        {
            app.Scenes.First<Monster>()!.Hit(1f / Blows, 1);
            frames.AddRange(Enumerable.Range(0, FramesOfABlow).Select(_ => app.Frame()));
        }
        frames.Sort();
        yield return new("the monster is hit: 95 of 100 frames below", frames[frames.Count * 95 / 100], "ms", 8);
    }
}
