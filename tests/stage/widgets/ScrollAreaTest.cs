using System.Numerics;
using Stage;

namespace Tests.Stage.Widgets;

public sealed class ScrollAreaTest : StageTest
{
    private const string List = """
        <Picture name="List" size="600,600"><With><Mask/><ScrollArea content="@Rows" uprightBar="@/Bar"/></With>
          <Column name="Rows" anchor="top" pivot="top" spacing="0,20"><With><FitContent/></With>
            <Picture name="1" size="500,280"/><Picture name="2" size="500,280"/><Picture name="3" size="500,280"/>
            <Picture name="4" size="500,280"/><Picture name="5" size="500,280"/><Picture name="6" size="500,280"/>
          </Column>
        </Picture>
        <Picture name="Bar" size="20,600" at="400,0"><With><ScrollBar upright="true" handle="@Handle"/></With><Picture name="Handle" size="20,20"/></Picture>
        """;

    private readonly Hand hand;
    private readonly ScrollArea area;

    public ScrollAreaTest()
    {
        hand = Show(List);
        area = Find("List").Get<ScrollArea>()!;
    }

    [Fact]
    public void ItStartsAtTheTopAndTheBarShowsIt()
    {
        Assert.Equal(new(0, 1), area.Place);
        Assert.Equal(1780, area.Content!.Extent.Y);
        Assert.Equal(600 * 600 / 1780f, Find("Bar/Handle").Extent.Y, 0.01);
        Assert.Equal(840, Find("Bar/Handle").ToScreen(new(0, Find("Bar/Handle").Extent.Y / 2)).Y, 0.01);
    }

    [Fact]
    public void TheBarOfAListThatFitsIsEmptyUntilItGrows()
    {
        Show(List.Replace(",280", ",80"));
        Frames(1);
        Assert.False(Find("Bar/Handle").Showing);
        Find("List/Rows/6").Size = new(500, 280);
        Frames(2);
        Assert.True(Find("Bar/Handle").Showing);
    }

    [Fact]
    public void AFlickRunsOnAndComesToAFullStop()
    {
        var places = new List<float>();
        area.Moved.Add(place => places.Add(place.Y));
        Engine.Input.Down(1, new(960, 400));
        for (var y = 430; y <= 520; y += 30)
        {
            Engine.Input.Move(1, new(960, y));
            Frames(1);
        }
        Engine.Input.Up(1, new(960, 520));
        var left = area.Place.Y;
        hand.WaitFor(() => area.Velocity == Vector2.Zero, 10);

        Assert.True(area.Place.Y < left - 0.1);
        Assert.Equal(places, places.OrderDescending());
        var count = places.Count;
        Engine.TakeChange();
        Frames(10);
        Assert.Equal(count, places.Count);
        Assert.False(Engine.TakeChange());
    }

    [Fact]
    public void ItFollowsTheFingerThatCameLastNotAThumbThatRestsOnIt()
    {
        foreach (var (finger, way) in new[] { (1, 15), (2, 300) })
        {
            Engine.Input.Down(finger, new(960, 400));
            Engine.Input.Move(finger, new(960, 400 + way));
            Frames(1);
        }
        Assert.InRange(area.Content!.ToScreen(Vector2.Zero).Y, 840 + 300, 840 + 320);
    }

    [Fact]
    public void PastTheEndItGivesAndComesBack()
    {
        Engine.Input.Down(1, new(960, 600));
        Frames(1);
        Engine.Input.Move(1, new(960, 300));
        Frames(1);
        var top = area.Content!.ToScreen(Vector2.Zero).Y;
        Assert.InRange(top, 650, 750);
        Engine.Input.Up(1, new(960, 300));
        Frames(90);
        Assert.Equal(840, area.Content.ToScreen(Vector2.Zero).Y);
        Assert.Equal(Vector2.Zero, area.Velocity);
    }

    [Fact]
    public void TheBarTheWheelAndCodeMoveItToo()
    {
        Find("Bar").Get<ScrollBar>()!.Value = 0;
        Assert.Equal(0, area.Place.Y);
        area.Place = new(0, 0.5f);
        Frames(1);
        Assert.Equal(0.5f, Find("Bar").Get<ScrollBar>()!.Value, 0.001);
        Engine.Input.Wheel(new(960, 540), new(0, -1));
        Frames(60);
        Assert.InRange(area.Place.Y, 0.3f, 0.49f);
    }

    [Fact]
    public void RowsThatAreHiddenMakeItShorterAtOnce()
    {
        area.Place = Vector2.Zero;
        Find("List/Rows/6").Visible = false;
        area.Place = Vector2.Zero;
        Assert.Equal(240, Find("List/Rows/5").ToScreen(new(0, -140)).Y, 0.01);
    }
}
