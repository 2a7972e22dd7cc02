using Stage;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>The list of a room's steps.</summary>
public sealed class StepListTest : ParkTest
{
    private static readonly string[] Marks = ["finish", "select", "current", "lock", "lock/Open"];

    private static LC_RoomProgressData Steps => Store.RoomProgressMgr!;

    private LC_ProgressListView View => Scenes.First<LC_ProgressListView>()!;

    [Theory]
    [InlineData(0, 0, "select+current lock lock lock")]
    [InlineData(2, 1, "finish select current+lock+lock/Open lock")]
    [InlineData(11, 0, "select finish finish finish")]
    public void EachStepShowsHowItStands(int unlocked, int current, string marks)
    {
        Show(0, unlocked, current);
        Photograph($"steps-{unlocked}");
        Assert.Equal(marks, string.Join(' ', Enumerable.Range(0, 4).Select(MarksOf)));
    }

    [Fact]
    public void AnOpenStepIsChosenAndALockedOneSaysWhyNot()
    {
        Show(0, 2, 2);
        Press(3);
        Wait(0.5);
        Assert.Equal("关卡还没有解锁哦\n请完成前面的关卡吧", Read($"{ParkTip}/txt_tip"));
        Tap($"{ParkTip}/btn_OK");
        Wait(0.3);
        Press(1);
        Assert.Equal((1, "select"), (Steps.GetCurrentProgress(), MarksOf(1)));
    }

    [Fact]
    public void AWinOpensTheNextStepInAShowThatTakesNoPresses()
    {
        Show(5, 6, 6);
        Steps.SetProgressUnlock(true);
        Steps.DoRefreshDataSource();
        Wait(0.3);
        Assert.Equal(("current", "lock"), (MarksOf(6), MarksOf(7)));
        Press(6);
        Wait(2);
        Photograph("steps-won");
        Assert.Equal(("finish", "select+current", 7), (MarksOf(6), MarksOf(7), Steps.GetCurrentProgress()));
    }

    [Theory]
    [InlineData(0, null, 0)]
    [InlineData(200, "5以内", 0)]
    [InlineData(370, "5以内", 34)]
    [InlineData(430, "10以内", 0)]
    public void TheHeadingStaysAtTheTopUntilTheNextPushesItOut(float scrolled, string? heading, float pushed)
    {
        Show(0, 0, 0);
        View.Object.All<ScrollArea>()[0].Content!.At += new System.Numerics.Vector2(0, scrolled);
        Wait(0.1);
        var sticky = View.Object.FindDeep("Sticky")!;
        Assert.Equal(heading, sticky.Visible ? sticky.Find<Label>("textName")!.Text : null);
        Assert.Equal(pushed, sticky.At.Y, 0.1f);
    }

    [Fact]
    public void TheBarStandsInForTheList()
    {
        Show(0, 6, 6);
        View.SwichShow(true);
        Photograph("steps-bar");
        Assert.Empty(Scenes.All<LC_ProgressListItem>());
        Assert.Equal(6f / Steps.GetProgressCount(), View.Object.Find("slide/bar")!.Scale.Y);
    }

    [Fact]
    public void TheLastRoomHasNoList()
    {
        Show(LC_PersistentData.LastRoom, 0, 0);
        Assert.Null(Scenes.First<LC_ProgressListView>());
    }

    private void Show(int room, int unlocked, int current)
    {
        Open("park/Steps");
        Wait(0.1);
        Store.InitRoomProgressData(LC_RoomProgressInfo.ReadTable());
        Steps.ProgressTable.AddRange(Enumerable.Range(0, 6).Select(_ => new[] { unlocked, current }));
        Store.RoomLevel = room;
        Steps.DoRefreshDataSource();
        Wait(0.1);
    }

    private SceneObject Row(int step) => Scenes.All<LC_ProgressListItem>().Single(row => row.dataId == step).Object;

    private string MarksOf(int step) => string.Join('+', Marks.Where(mark => Row(step).Find(mark)!.Showing));

    private void Press(int step) => TapAt(Row(step).ScreenAt);
}
