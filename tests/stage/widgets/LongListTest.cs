using System.Numerics;
using Stage;

namespace Tests.Stage.Widgets;

public sealed class LongListTest : StageTest
{
    private readonly Hand hand;
    private readonly LongList list;
    private int fills;

    public LongListTest()
    {
        hand = Show("""
            <Picture name="List" size="600,600">
              <With><Mask/><ScrollArea content="@Rows"/><LongList area="@" spacing="20"><Set field="templates"><Item value="@Rows/Row"/><Item value="@Rows/Head"/></Set></LongList></With>
              <Object name="Rows" anchor="top" pivot="top" size="600,0">
                <Picture name="Row" size="500,80"><Label name="Text"/></Picture>
                <Picture name="Head" size="500,180"><Label name="Text"/></Picture>
              </Object>
            </Picture>
            """);
        list = Find("List").Get<LongList>()!;
        list.Show(1000, Fill);
    }

    private SceneObject Fill(int index)
    {
        fills++;
        var row = list.Take(index % 10 == 0 ? "Head" : null);
        row.Find<Label>("Text")!.Text = $"{index}";
        return row;
    }

    [Fact]
    public void OnlyRowsInViewExistAndTheyFollowOneAnother()
    {
        hand.Drag(new Vector2(960, 400), new Vector2(960, 700));
        hand.WaitFor(() => Find("List").Get<ScrollArea>()!.Velocity == Vector2.Zero);
        Assert.InRange(list.Rows.Count, 6, 8);
        Assert.True(Find("List/Rows").Children.Count < 14);
        var places = list.Rows.Select(row => (row.Key, Top: row.Value.ToScreen(new(0, row.Value.Extent.Y / 2)).Y, row.Value.Extent.Y)).ToArray();
        for (var i = 1; i < places.Length; i++)
            Assert.Equal(places[i - 1].Top - places[i - 1].Y - 20, places[i].Top, 0.1);
        Assert.All(list.Rows, row => Assert.Equal($"{row.Key}", row.Value.Find<Label>("Text")!.Text));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(500, 500)]
    [InlineData(999, 994)]
    public void ItGoesToARow(int wanted, int first)
    {
        list.GoTo(wanted);
        list.GoTo(wanted);
        Assert.Equal(first, list.Rows.First().Key);
        Assert.Equal(wanted == 999, list.Rows.ContainsKey(999));
    }

    [Fact]
    public void RowsComeAndGoWithoutLosingThePlace()
    {
        list.GoTo(500);
        var place = list.Rows.First().Value.ScreenAt;
        fills = 0;
        list.Show(1001, Fill, keepPlace: true);
        Assert.Equal(place, list.Rows.First().Value.ScreenAt);
        Assert.Equal(list.Rows.Count, fills);
        list.Show(2, Fill);
        Frames(1);
        Assert.Equal([0, 1], list.Rows.Keys);
        Assert.Equal(2, Find("List/Rows").Children.Count(child => child.Visible));
    }

    [Fact]
    public void NoRowIsMissingWhenItComesBackFromPastItsEnd()
    {
        var area = Find("List").Get<ScrollArea>()!;
        area.Object.Size = new(600, 650);
        area.Place = new(0, 0.001f);
        hand.Drag(new Vector2(960, 400), new Vector2(960, 800), seconds: 2 / 60.0);
        hand.WaitFor(() => area.Velocity == Vector2.Zero);
        Assert.Equal(Enumerable.Range(993, 7), list.Rows.Keys);

        list.Show(10, Fill, keepPlace: true);
        Frames(300);
        Assert.Equal(Enumerable.Range(3, 7), list.Rows.Keys);
    }
}
