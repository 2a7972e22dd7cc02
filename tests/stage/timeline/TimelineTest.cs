using Stage;

namespace Tests.Stage.Timelines;

/// <summary>Writes down what a timeline tells it.</summary>
public sealed class NoteClip : TimelineClip
{
    public static readonly List<string> Notes = [];
    public string name = "";
    public bool pauses;
    public SceneObject? near;
    private bool paused;

    protected internal override void OnStart() => Write("start");

    protected internal override void OnEnter()
    {
        Write("enter");
        if (!pauses || paused)
            return;
        paused = true;
        ((Timeline)Player).Pause();
    }

    protected internal override void OnFrame(double time, float weight)
    {
        if (Math.Abs(time - 0.5) < 0.001)
            Write($"weighs {weight:0.0}");
    }

    protected internal override void OnLeave() => Write("leave");
    protected internal override void OnEnd() => Write("end");

    private void Write(string what) => Notes.Add($"{name} {what}");
}

public sealed class TimelineTest : StageTest
{
    private Timeline Play(string clips, string objects = "")
    {
        NoteClip.Notes.Clear();
        Start(
            ("timelines/story.xml", $"<Timeline>{clips}</Timeline>"),
            ("scenes/test.xml", $"""
                <Scene>
                  <Object name="Stage"><With><Timeline file="story"><Set field="names"><Item name="Hero" target="@/Ball"/></Set></Timeline></With>{objects}</Object>
                  <Picture name="Ball" size="9,9"/>
                </Scene>
                """));
        Engine.Scenes.Load("test");
        Frames(2);
        var timeline = Find("Stage").Get<Timeline>()!;
        timeline.Play();
        return timeline;
    }

    [Fact]
    public void ClipsHearOfTheirStretchInOrder()
    {
        var timeline = Play("""
            <Track name="a"><Note name="a" at="0.5" length="1" fadeOut="1"/></Track>
            <Note name="b"/>
            """);
        var ends = 0;
        timeline.Ended.Add(() => ends++);
        Frames(100);
        Assert.Equal(["b start", "a start", "b enter", "b leave", "a enter", "a weighs 0.5", "a leave", "b end", "a end"], NoteClip.Notes);
        Assert.Equal(1, ends);
        Assert.False(timeline.Running);
    }

    [Fact]
    public void AClipThatStopsTheStoryIsEnteredAgainWhenItGoesOn()
    {
        var timeline = Play("""<Note name="a" at="0.5" length="1" pauses="true"/>""");
        Frames(60);
        Assert.Equal(["a start", "a enter", "a leave"], NoteClip.Notes);
        Assert.Equal(0.5, timeline.Time, 0.02);
        timeline.Play();
        Frames(61);
        Assert.Equal(["a enter", "a weighs 1.0", "a leave", "a end"], NoteClip.Notes[3..]);
    }

    [Fact]
    public void AfterAJumpEverythingStandsAsIfItHadPlayed()
    {
        var timeline = Play("""
            <Move target="@Hero" keys="0:0,0 1:100,0"/>
            <Move target="@Hero" at="2" keys="0:100,0 1:100,50"/>
            <Show target="@Sign" at="1" length="1"/>
            """, """<Picture name="Sign" size="9,9"/>""");
        timeline.Time = 1.5;
        Assert.Equal((100, 0, true), (Find("Ball").At.X, Find("Ball").At.Y, Find("Stage/Sign").Visible));
        timeline.Time = 2.99;
        Assert.Equal((false, true), (Find("Stage/Sign").Visible, Find("Ball").At.Y > 49));
        timeline.Time = 0;
        Assert.Equal((0, 0, false), (Find("Ball").At.X, Find("Ball").At.Y, Find("Stage/Sign").Visible));
        Frames(90);
        Assert.True(Find("Stage/Sign").Visible);
    }

    [Theory]
    [InlineData("<Nite/>", "(1,12): there is no clip 'Nite'; perhaps 'Note'")]
    [InlineData("<Note nam='x'/>", "(1,17): NoteClip has no 'nam'; perhaps 'name'")]
    [InlineData("<Note near='@Herod'/>", "(1,17): 'Stage' knows no 'Herod'; perhaps 'Hero'")]
    [InlineData("<Move keys='0:0'/>", "(1,12): <Move> needs 'Target'")]
    [InlineData("<Move target='@Hero' keys='5'/>", "(1,32): '5' is not of the form time:value time:value")]
    public void WrongNamesAreRefusedWithLineAndNearestName(string clip, string complaint)
    {
        var error = Assert.Throws<SceneFileException>(() => Play(clip));
        Assert.Equal("timelines/story.xml" + complaint, error.Message);
    }

    [Fact]
    public void AnAnimatorFollowsTriggersAndFlags()
    {
        Start(
            ("timelines/hop.xml", """<Timeline><Move target="@Hat" keys="0:0,0 0.25:0,50 0.5:0,0"/></Timeline>"""),
            ("timelines/rock.xml", """<Timeline><Turn target="@Hat" keys="0:0 0.5:10"/></Timeline>"""),
            ("scenes/test.xml", """
                <Scene>
                  <Animator name="Man">
                    <Set field="states">
                      <Item name="idle"/>
                      <Item name="hop" timeline="hop" on="isCheer" then="idle"/>
                      <Item name="rock" timeline="rock" during="isTalk" loop="true"/>
                    </Set>
                    <Object name="Hat"/>
                  </Animator>
                </Scene>
                """));
        Engine.Scenes.Load("test");
        Frames(2);
        var man = Find("Man").Get<Animator>()!;
        var ended = new List<string>();
        man.Ended.Add(ended.Add);

        man.Trigger("isCheer");
        Frames(15);
        Assert.Equal(50, Find("Man/Hat").At.Y, 0.1);
        Frames(20);
        Assert.Equal(("idle", 0), (man.State, Find("Man/Hat").At.Y));

        man.Set("isTalk");
        Frames(100);
        Assert.Equal("rock", man.State);
        man.Set("isTalk", false);
        Assert.Equal("idle", man.State);
        man.Trigger("isChear");
        Assert.Equal(("idle", "hop rock rock rock"), (man.State, string.Join(' ', ended)));
    }
}
