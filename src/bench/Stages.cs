using System.Numerics;
using Stage;

namespace Bench;

/// <summary>The scenes that are measured.</summary>
internal static class Stages
{
    private static readonly string[] Things = ["fruit/apple", "fruit/pear", "animal/duck", "animal/turtle", "food/carrot", "toy/ball"];

    /// <summary>1,300 pictures and 300 labels that stand still, and 400 pictures that move in front of them.</summary>
    public static void Crowd(Engine engine)
    {
        for (var i = 0; i < 1300; i++)
            Put(engine, i);
        for (var i = 0; i < 300; i++)
        {
            var label = engine.Scenes.Make($"Label {i}");
            label.At = Place(i * 7);
            label.Add<Label>().Text = $"{i} 个苹果";
        }
        for (var i = 0; i < 400; i++)
        {
            var walker = Put(engine, i * 3);
            walker.MoveBy(new(60, 30), 0.5 + i % 7 * 0.1).Legs(-1);
            walker.TurnBy(20, 0.7).Legs(-1);
        }
    }

    /// <summary>A page in motion: tweens, a routine and a figure.</summary>
    public static void Play(Engine engine)
    {
        for (var i = 0; i < 40; i++)
            Put(engine, i * 30).MoveBy(new(60, 30), 0.5).Legs(-1);
        var steps = engine.Scenes.Make("Steps");
        engine.Start(Wander(steps));
        engine.Scenes.Make("Zuzu").Add<Puppet>(puppet => (puppet.Figure, puppet.Clip) = ("zuzu", "talk"));
    }

    private static IEnumerator<Wait> Wander(SceneObject target)
    {
        while (true)
        {
            target.At += Vector2.UnitX;
            yield return Wait.Frame;
            yield return Wait.Seconds(0.1);
        }
    }

    private static SceneObject Put(Engine engine, int number)
    {
        var thing = engine.Scenes.Make($"Thing {number}");
        thing.Size = new(64, 64);
        thing.At = Place(number);
        thing.Add<Picture>().Art = engine.Library.Art(Things[number % Things.Length]);
        return thing;
    }

    private static Vector2 Place(int number) => new(number % 50 * 37 - 900, number / 50 % 28 * 37 - 500);
}
