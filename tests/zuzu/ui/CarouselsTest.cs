using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class CarouselsTest : SmallPageTest
{
    [Theory]
    [InlineData("-79", 0, 0)]
    [InlineData("-100 -100 100", 0, 1)]
    [InlineData("-100 -100 -100", 0, 2)]
    [InlineData("-100 -100", 1, 1)]
    [InlineData("100", 0, 0)]
    public void SwipesTurnThePagesThatThereAre(string swipes, int last, int page)
    {
        Open("gallery/Carousels");
        Get<SwipeTool>("Banners").MaxIndex = last;
        foreach (var way in swipes.Split(' ').Select(int.Parse))
        {
            Drag("Banners", way, 0);
            Wait(0.6);
        }
        Assert.Equal(-760 * page, At("Banners/Window/Strip").At.X);
        Assert.Equal([(-75, page == 0), (-25, page == 1), (25, page == 2)],
            At("Banners/Dots").Children.Select(dot => (dot.At.X, dot.Children[0].Visible)));
    }

    [Fact]
    public void LeftAloneTheBannersRestOnTheLastAndTheSlidesGoRound()
    {
        Open("gallery/Carousels");
        Wait(6.1);
        Assert.Equal((1, true), (Get<SwipeTool>("Banners").PageIndex, Sees("Slides/Window/Candy")));
        Wait(21);
        Assert.Equal((2, true, false),
            (Get<SwipeTool>("Banners").PageIndex, Sees("Slides/Window/Town"), Sees("Slides/Window/Candy")));
    }

    [Theory]
    [InlineData(-110, "Panda")]
    [InlineData(-260, "Lion")]
    [InlineData(560, "Dog")]
    public void TheListComesToRestOnTheNearestItem(int way, string friend)
    {
        Open("gallery/Carousels");
        var drags = 0;
        Get<ScrollViewEvent>("Friends").OnEndDragEvent.Add(_ => drags++);
        Visit.Hand.Drag(new(960, 270), new(960 + way, 270), seconds: 1.5);
        Wait(3);
        var item = At($"Friends/Window/Row/{friend}");
        Assert.Equal(960, item.ScreenAt.X, 0.5f);
        Assert.Equal(1.7f, item.Scale.X, 0.01f);
        Assert.Equal((1, 0.5f), (drags, Get<Group>("Friends/Window/Row/Bee").Opacity));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void AListWhoseItemsGoWhileItGlidesSeeksOneThatIsLeft(int left)
    {
        Open("gallery/Carousels");
        Wait(0.5);
        Visit.Hand.Drag(new(960, 270), new(700, 270), seconds: 0.3);
        WaitFor(() => Get<ScrollViewDrag>("Friends").ismove);
        foreach (var item in At("Friends/Window/Row").Children.Skip(left).ToList())
            item.Remove();
        Wait(2);
        Assert.All(At("Friends/Window/Row").Children, item => Assert.Equal(960, item.ScreenAt.X, 0.5f));
        Assert.False(Get<ScrollViewDrag>("Friends").ismove);
    }

    [Theory]
    [InlineData(-200, 60, true, false)]
    [InlineData(0, 200, false, true)]
    public void ADragMovesAShelfOrTheListThatItStandsIn(int right, int up, bool shelfMoves, bool listMoves)
    {
        const string toys = "Cupboard/Window/Shelves/Toys";
        Open("gallery/Shelves");
        Drag(toys, right, up);
        Wait(3);
        Assert.Equal((shelfMoves, listMoves), (Get<ScrollArea>(toys).Place.X > 0, Get<ScrollArea>("Cupboard").Place.Y < 1));
    }

    [Theory]
    [InlineData(260, 260, -1)]
    [InlineData(900, 500, 1)]
    public void AStickStopsAtItsRimAndIsZeroInTheMiddleAndWhenLetGo(int x, int y, int sense)
    {
        Open("gallery/Sticks");
        Wait(0.1);
        Engine.Input.Down(1, new(x, y));
        Assert.Equal((new Vector2(0, sense), 100f), Push(200));
        Assert.Equal((Vector2.Zero, 0f), Push(0));
        Assert.Equal((new Vector2(0, -sense), 40f), Push(-40));
        Engine.Input.Up(1, new(x, y - 40));
        Assert.Equal((Vector2.Zero, 0f), Push(-40));

        (Vector2, float) Push(int up)
        {
            Engine.Input.Move(1, new(x, y + up));
            Wait(0.1);
            return sense < 0 ? (FixedVirtualAxis.direction, FixedVirtualAxis.distance)
                : (FloatVirtualAxis.direction, FloatVirtualAxis.distance);
        }
    }

    [Fact]
    public void AWindowIsDraggedByItsSurfaceOnlyAndStaysInReach()
    {
        Open("gallery/Sticks");
        var (window, start) = (At("Window"), At("Window").At);
        Drag("Window/Home", -200, 0);
        Assert.Equal(start, window.At);
        Visit.Hand.Drag(new Vector2(1580, 460), new Vector2(1580, 3000));
        Assert.Equal(start.Y + 1075 - 460, window.At.Y, 0.1f);
        Tap("Window/Home");
        Wait(0.1);
        Assert.Equal(start, window.At);
    }
}
