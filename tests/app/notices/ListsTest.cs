using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The list of a chapter, which speaks, and the log of weeks.</summary>
public sealed class ListsTest : SampleChildTest
{
    [Fact]
    public void AChapterSpeaksTheLessonThatItComesToRestAtOnce()
    {
        EnterAs("10000000001");
        OpenChapter(0);
        var voice = AudioManager.Instance.UIAudioSource;
        WaitFor(() => !voice.IsPlaying);
        Wait(2);
        Assert.False(voice.IsPlaying);

        Visit.Hand.Drag(new Vector2(1400, 560), new Vector2(1150, 560), 1);
        WaitFor(() => voice.IsPlaying);
        var last = Scenes.All<WorldButtonItem>()
            .Where(static card => card.Object.Showing && Math.Abs(card.Object.ScreenAt.X - 960) < 600)
            .MaxBy(static card => card.worldnum)!;
        Assert.Equal(Path.GetFileName(last.curr_worlddata!.worldData.Text("worldsoundfile")), Path.GetFileName(voice.Clip!.Name));
        WaitFor(() => !voice.IsPlaying);
        Wait(2);
        Assert.False(voice.IsPlaying);
    }

    [Theory]
    [InlineData("5", 1, 1, 0, 1)]
    [InlineData("5", 0, 2, 0, 2)]
    [InlineData("0", 0, 0, 1, 1)]
    [InlineData("2", 1, 1, 0, 3)]
    [InlineData("1", 1, 1, 0, 0)]
    [InlineData("3.5", 1, 1, 0, 0)]
    public void AWeekHasItsTier(string lessons, int exercises, int readings, int rewards, int tier) =>
        Assert.Equal(tier, WeekLogItem.GetLevel(JsonData.Parse($$"""
            {"student_learn":"{{lessons}}","parent_exercise":{{exercises}},"parent_read":{{readings}},
             "is_receive_energy":1,"is_receive_zqx":{{rewards}}}
            """)!));

    [Fact]
    public void ARowThatIsUsedAgainShowsItsNewWeekOnly()
    {
        Open("gallery/WeekLog");
        Wait(0.1);
        var list = Get<LongList>("Log/List");
        Assert.Equal(("第1周", "1 1 1", "20"), Shown(0));
        list.GoTo(101);
        Assert.Equal(("第102周", "0.5 1 1", "10"), Shown(101));
        Assert.Equal(("第104周", "0.5 0.5 0.5", "10"), Shown(103));
        Assert.DoesNotContain(list.Rows.Values, static row => row.Find("L1/Gold")!.Visible);

        (string, string, string) Shown(int week) => (
            list.Rows[week].Find<Label>("Txt_index")!.Text,
            string.Join(' ', "L1 L2 L3".Split(' ').Select(mark => list.Rows[week].Find<Group>(mark)!.Opacity)),
            list.Rows[week].Find<Label>("L3/Energy/Text")!.Text);
    }
}
