/*
 * Checks that a line keeps to places in the world however its own object is moved, turned and
 * scaled, and that zones are found by point and tag, the front one first.
 */
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Drawing;

public sealed class LineTest : StageTest
{
    [Fact]
    public void ALineRunsThroughPlacesWhereverItsObjectStands()
    {
        Show("""
            <Object name="Board" at="100,50" turn="30" scale="2"><Line name="Way" width="5" ink="coral" endInk="teal"/></Object>
            <Picture name="Goal" at="300,0" size="9,9" ink="clear"/>
            """);
        var way = Find("Board/Way").Get<Line>()!;
        way.Add(new(960, 540));
        // Lengthens the line by a second point, which the next step sets to the goal at (1260,
        // 540).
        way.Count = 2;
        way[1] = Find("Goal").WorldAt;
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        Engine.Painter.Paint(surface, 1920, 1080);
        using var picture = SKBitmap.FromImage(surface.Snapshot());

        Assert.InRange(picture.GetPixel(961, 540).Red, 250, 255);
        Assert.InRange(picture.GetPixel(1262, 540).Red, 46, 51);
        // The line runs level at 540, so 20 below it nothing may be drawn; a line that turned with
        // its board would leave that height.
        Assert.Equal(SKColors.Black, picture.GetPixel(1100, 560));
    }

    [Fact]
    public void ZonesAreFoundByPointAndTag()
    {
        Show("""
            <Object size="200,200" name="Field" tag="Grid"><With><Zone/></With></Object>
            <Object size="200,200" name="Pond" tag="Water"><With><Zone oval="true"/></With></Object>
            """);
        // Lies 90 from the middle both ways: inside the square, which reaches 100, but about 127
        // away and so outside the round pond.
        var corner = new Vector2(1050, 630);
        Assert.Equal("Pond", Engine.Scenes.ZoneAt(new(960, 540))!.Name);
        Assert.Equal("Field", Engine.Scenes.ZoneAt(corner)!.Name);
        Assert.Equal("Field", Engine.Scenes.ZoneAt(new(960, 540), "Grid")!.Name);
        Assert.Null(Engine.Scenes.ZoneAt(corner, "Water"));
        Find("Field").Get<Zone>()!.Enabled = false;
        Assert.Null(Engine.Scenes.ZoneAt(corner));
    }
}
