using System.Numerics;
using Stage;

namespace Tests.Stage.Layouts;

public sealed class LayoutTest : StageTest
{
    private const string Children = """<Picture name="a" size="100,50"/><Picture name="b" size="200,100"/><Picture name="c" size="100,100"/>""";

    [Theory]
    [InlineData("""<Row {0} size="500,200" spacing="10,0" align="left" left="30">""", "80,100 240,100 400,100")]
    [InlineData("""<Row {0} size="500,200" spacing="10,0" align="top-right" right="30">""", "100,175 260,150 420,150")]
    [InlineData("""<Column {0} size="200,300" spacing="0,10" align="top-left">""", "50,275 100,190 50,80")]
    [InlineData("""<Grid {0} size="500,300" cell="200,100" spacing="20,10" align="top">""", "140,250 360,250 140,140")]
    public void ChildrenStandInOrder(string layout, string middles)
    {
        Show(string.Format(layout, "name=\"Box\" anchor=\"bottom-left\" pivot=\"bottom-left\"") + Children + layout[..layout.IndexOf(' ')].Replace("<", "</") + ">");
        Assert.Equal(middles, Middles());
    }

    [Fact]
    public void TheyMoveUpWhenOneIsHiddenGrowsOrComes()
    {
        Show($"""<Row name="Box" anchor="bottom-left" pivot="bottom-left" align="left" size="900,100">{Children}</Row>""");
        Find("Box/a").Visible = false;
        Find("Box/b").Size = new(300, 100);
        var late = new SceneObject("d") { Size = new(100) };
        late.PutUnder(Find("Box"));
        Engine.Settle();
        Assert.Equal("150,50 350,50 450,50", Middles());

        Find("Box").Get<Row>()!.Enabled = false;
        late.Visible = false;
        Find("Box/c").At = Vector2.Zero;
        Frames(1);
        Assert.Equal(new(450, 50), Find("Box/c").ScreenAt);
    }

    [Fact]
    public void ABubbleGrowsWithTheTextInIt()
    {
        Show("""
            <Column name="Bubble" left="20" right="20" top="10" bottom="10"><With><FitContent/></With>
              <Label name="Words" text="ab" size="300,0"><With><FitContent width="false"/></With></Label>
            </Column>
            """);
        var low = Find("Bubble").Extent;
        Find("Bubble/Words").Get<Label>()!.Text = "one two three four five six seven eight nine ten";
        Frames(1);
        Assert.Equal(340, low.X);
        Assert.True(Find("Bubble").Extent.Y > 2 * low.Y - 20);
    }

    [Theory]
    [InlineData("Inside", 600, 300)]
    [InlineData("Cover", 800, 400)]
    public void APictureKeepsItsShapeInABoxThatChanges(string fit, float width, float height)
    {
        Show($"""<Object name="Box" size="100,100"><Picture name="Face"><With><KeepShape ratio="2" fit="{fit}"/></With></Picture></Object>""");
        Find("Box").Size = new(600, 400);
        Frames(1);
        Assert.Equal(new(width, height), Find("Box/Face").Extent);
    }

    private string Middles() => string.Join(' ', Find("Box").Children.Where(child => child.Visible)
        .Select(child => child.ToScreen((new Vector2(0.5f) - child.Pivot) * child.Extent)).Select(at => $"{at.X},{at.Y}"));
}
