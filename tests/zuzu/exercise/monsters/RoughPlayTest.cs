using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>A child who presses and drags whatever it finds raises no error, and is never left waiting for good.</summary>
public sealed class RoughPlayTest : ChallengeTest
{
    [Theory]
    [InlineData("Shapes")]
    [InlineData("Sorting")]
    [InlineData("Necklace")]
    [InlineData("Butterfly")]
    [InlineData("Pairs")]
    [InlineData("Bottles")]
    [InlineData("Queue")]
    public void TheTurnAlwaysComesBack(string page)
    {
        Open($"gallery/exercises/{page}");
        MyTurn();
        var chance = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var from = Any<Button, Field, AtWillDragTemplate>();
            Visit.Hand.Drag(from, chance.Next(2) == 0 ? from : Any<Button, Field, AtWillDragTarget>(), seconds: 0.05);
            Wait(chance.NextDouble() * 0.5);
        }
        MyTurn();

        Vector2 Any<TOne, TTwo, TThree>()
        {
            var all = Scenes.All<Component>().Where(static each => each is TOne or TTwo or TThree)
                .Where(static each => each.Active && !each.Object.Name.Contains("Back")).ToList();
            return all[chance.Next(all.Count)].Object.ScreenAt;
        }
    }
}
