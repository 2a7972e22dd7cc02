using System.Numerics;

namespace Tests.Stage.Draw;

public sealed class DamageTest : RedrawTest
{
    /// <summary>Forty boxes in a row, each over the one before, that can be seen through.</summary>
    public DamageTest() => Show($"""
        <Object name="Row">{string.Concat(Enumerable.Range(0, 40).Select(i =>
            $"""<Picture name="{i}" at="{i * 40 - 800},0" size="100,100" ink="#{i * 97 % 256:X2}{i * 57 % 256:X2}{i * 151 % 256:X2}C0"/>"""))}</Object>
        """);

    [Fact]
    public void WhatStandsBetweenTwoChangesIsNotDrawnAgain()
    {
        var between = Find("Row/20").Add<Counted>();
        Draw();
        Find("Row/1").Visible = false;
        Find("Row/38").At += Vector2.UnitY;
        Draw();
        Find("Row/1").Visible = true;
        Find("Row/38").At += Vector2.UnitY;
        Draw();
        Assert.Equal(1, between.Drawn);
    }

    /// <summary>The changes keep more and more to the front, so that the picture of what stands still grows.</summary>
    [Fact]
    public void WhatComesGoesAndChangesPlacesLeavesNoTrace()
    {
        var dice = new Random(5);
        var boxes = Find("Row").Children;
        for (var frame = 0; frame < 72; frame++)
        {
            var still = frame / 18 * 10;
            boxes[dice.Next(still, 40)].Visible ^= true;
            boxes[dice.Next(still, 40)].SiblingIndex = dice.Next(still, 40);
            boxes[dice.Next(still, 40)].At += new Vector2(0, 20);
            Draw();
            if (frame % 12 == 11)
                AssertLooksAsIfDrawnAnew();
        }
    }
}
