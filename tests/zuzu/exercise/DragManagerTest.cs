using Stage;
using Tests.App;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Ways of dragging that are chosen in a scene: two grids of two cells, and two pieces.</summary>
public sealed class DragManagerTest : AppTest
{
    [Fact]
    public void PiecesFillTheirGridFromTheFirstFreeCell()
    {
        Play("""isGridItemSequence="true" isCompleteOneGrid="true" """, """<Item index_ofGridId="1"/><Item index_ofGridId="1"/>""");
        var full = -1;
        Get<DragManager>("Board").CallBack_DragOneGrid.Add(grid => full = grid);
        Carry(0, 0);
        Assert.Equal((1, 0, -1), (Held(0, 0), Held(0, 1), full));
        Carry(1, 0);
        Assert.Equal((1, 1, 0), (Held(0, 0), Held(0, 1), full));
    }

    [Fact]
    public void TwoLastPiecesThatLandTogetherCompleteGridAndBoardOnce()
    {
        Play("""isCompleteOneGrid="true" """, """<Item/><Item index_ofGridId="1"/>""");
        var (board, heard) = (Get<DragManager>("Board"), new List<string>());
        board.Grids[1].All<GridItem>().ForEach(static cell => cell.IsRight = true);
        board.CallBack_DragOneGrid.Add(grid => heard.Add($"grid {grid}"));
        board.CallBack_DragComplete.Add(() => heard.Add("board"));
        foreach (var place in board.Find("Image_Wait")!.Children)
            Visit.Hand.Drag(place.ScreenAt, board.Grids[0].ScreenAt, seconds: 0.05);
        Wait(1);
        Assert.Equal(["grid 0", "board"], heard);
    }

    [Fact]
    public void GridsAreShownOneByOne()
    {
        Play("""isOneByOne="true" """, """<Item/><Item grid_id="1"/>""");
        Assert.False(Sees("Board/Image_Grid/1"));
        Carry(0, 0);
        Wait(1);
        Assert.Equal((false, true), (Sees("Board/Image_Grid/0"), Sees("Board/Image_Grid/1")));
        Assert.Equal(1, Get<Group>("Board/Image_Grid/1").Opacity);
        Carry(1, 1);
        Assert.Equal(1, Held(1, 0));
    }

    private int Held(int grid, int cell) => Visit.App.Engine.Scenes.FindPath($"Board/Image_Grid/{grid}/{cell}")!.Children.Count;

    private void Carry(int piece, int grid)
    {
        Drag($"Board/Image_Wait/{piece}/Drag_Image(Clone)", $"Board/Image_Grid/{grid}");
        Wait(0.4);
    }

    private void Play(string rules, string pieces)
    {
        Open("gallery/Keypad");
        const string grid = """size="300,300" ink="clear" tag="Grid"><Object name="0" at="-80,0" size="90,90"/><Object name="1" at="80,0" size="90,90"/></Picture>""";
        Visit.App.Engine.Library.Add(new TextShelf(("scenes/board.xml", $"""
            <Scene name="board"><DragManager name="Board" {rules}>
              <Set field="list_nowSceneDragSprites">{pieces}</Set>
              <Object name="Image_Grid"><Picture name="0" at="-300,200" {grid}<Picture name="1" at="300,200" {grid}</Object>
              <Object name="Image_Wait"><Object name="0" at="-300,-300" size="90,90"/><Object name="1" at="300,-300" size="90,90"/></Object>
            </DragManager></Scene>
            """)));
        Visit.App.Engine.Scenes.Load("board");
        WaitFor("Board/Image_Wait");
    }
}
