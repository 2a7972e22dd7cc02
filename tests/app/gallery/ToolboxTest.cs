using System.Numerics;
using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The components that no page of the app uses, on their pages of the gallery.</summary>
public sealed partial class ToolboxTest : AppTest
{
    private const string Table = "/newreconline/Android/Csvs/LocalizationConfigCSV.csv";

    private void OpenPage(string page)
    {
        Open($"gallery/toolbox/{page}");
        WaitFor("Page");
    }

    [Fact]
    public void ATappedBallHopsToTheStarAndLands()
    {
        OpenPage("Toolbox");
        Wait(1.1);
        Assert.Equal("60.00FPS", Read("Rate"));
        Tap("World/Ball");
        WaitFor(() => Read("Note") == "Star");
        WaitFor(() => Get<Body>("World/Ball").Type == BodyType.Static);
        Assert.Equal(-2, Get<Body>("World/Ball").Object.At.Y, 0.3);

        Engine.Input.Down(0, Get<Body>("World/Ball").Object.ScreenAt, PointerButton.Right);
        (Get<MaxFPS>("Page").maxFPS, Get<MaxFPS>("Page").Enabled) = (30, true);
        Wait(2.1);
        Assert.Equal(("right button", "30.00FPS"), (Read("Note"), Read("Rate")));
    }

    [Theory]
    [InlineData(1.9, true)]
    [InlineData(2.1, false)]
    public void TwoQuickPressesOfTheBackKeyQuit(double pause, bool quits)
    {
        OpenPage("Toolbox");
        Engine.Input.KeyDown(Key.Escape);
        Wait(pause);
        Engine.Input.KeyDown(Key.Escape);
        Engine.Frame();
        Assert.Equal(quits, Engine.Quitting);
    }

    [Fact]
    public void QueuedActionsWaitForEachOtherAndForGameTime()
    {
        OpenPage("Hold");
        var (start, times) = (Engine.Clock.Time, new List<double>());
        foreach (var seconds in new[] { 1, 2, 0.5f })
            DelayExecute.Instance.EnQueue(new(() => times.Add(Math.Round(Engine.Clock.Time - start, 1)), seconds));
        DelayExecute.Instance.StartDelayQueues();
        Engine.Clock.Scale = 0;
        Wait(2);
        Engine.Clock.Scale = 1;
        Wait(4);
        Assert.Equal([1, 3, 3.5], times);
    }

    [Fact]
    public void ThePipelineSetsUpTheFirstOfEachClassByItsOrder()
    {
        OpenPage("Hold");
        var calls = new List<string>();
        foreach (var step in new Step[] { new Step(1, calls), new OtherStep(5, calls), new OtherStep(9, calls) })
            Engine.Scenes.Make("Step").Add(step);
        Engine.Scenes.Make("Pipeline").Add<ExecutionPipeline>();
        Assert.Equal(["awake 5", "awake 1", "start 5", "start 1"], calls);
    }

    [Theory]
    [InlineData("Score: {p.Score}", "Score: 7")]
    [InlineData("{p.Name.Length * p.Score + 1}!", "22!")]
    [InlineData("{p.Score > 5 ? p.Name : 'p.Name'} {p.Score > 9 ? p.Name : 'p.Name'}", "Mia p.Name")]
    [InlineData("ab{x}c}d{}", "abc}d")]
    public void PatternsAreFilled(string pattern, string text) =>
        Assert.Equal(text, PatternString.TransformPattern(pattern, new { Name = "Mia", Score = 7 }));

    [Theory]
    [InlineData("ab{cd")]
    [InlineData("{p.Nothing}")]
    [InlineData("{1 +* 2}")]
    public void WrongPatternsAreRefusedBeforeUse(string pattern) => Assert.ThrowsAny<Exception>(() => new PatternString<string>(pattern));

    [Fact]
    public void FilesKeepTextsAndRefuseKeysThatLeadElsewhere()
    {
        OpenPage("Hold");
        C_FilePrefs.Instance.SetString("name", "a long text");
        C_FilePrefs.Instance.SetString("name", "短");
        Assert.Equal(("短", ""), (C_FilePrefs.Instance.GetString("name"), C_FilePrefs.Instance.GetString("other")));
        Assert.All(["a,b", "../name", ".."], key => Assert.Throws<ArgumentException>(() => C_FilePrefs.Instance.GetString(key)));
    }

    [Fact]
    public void BundlesPoolsAndTablesArrive()
    {
        OpenPage("Bundles");
        Tap("Try/Mirror");
        WaitFor(() => Engine.Scenes.Find("Grey") != null);
        Assert.Same(ShaderMounter.Instance.CustomShaders[0], Engine.Scenes.Find("Grey")!.Get<Picture>()!.Effect);
        Tap("Try/Pool");
        WaitFor(() => Get<Picture>("Try/Sign").Art!.Name == "icons/gift");
        Tap("Try/Words");
        Assert.Equal("你好，一起学数学吧！", Read("Try/Note"));

        School.Faults[Table] = new Fault { Status = 500 };
        Tap("Try/Table");
        WaitFor(() => Read("Try/Note") == "3 rows");
        Assert.Equal(6, LocalizationConfigCsv.Instance.UwrTex_Count);
        Photograph("toolbox-bundles");
    }

    [Fact]
    public void AMirrorThatFailsSavesNoManifestAndGoesOnNextTime()
    {
        OpenPage("Bundles");
        var files = () => Directory.GetFiles(SafePath.InData("sample")).Select(Path.GetFileName).Order();
        School.Faults["/newreconline/Android/sample/basket"] = new Fault { Body = "no bundle" };
        Tap("Try/Mirror");
        WaitFor(() => Errors.Count > 0);
        Errors.Clear();
        Assert.Equal(["apple"], files());

        School.Faults.Clear();
        Tap("Try/Mirror");
        WaitFor(() => Engine.Scenes.Find("Grey") != null);
        Assert.Equal(["apple", "basket", "sample"], files());
    }

    [Fact]
    public void ABatchEndsWhenEachOfItsIdsIsOver()
    {
        OpenPage("Hold");
        var ends = 0;
        AsyncLoadManager.Instance.OnAllOverCallBack(() => ends++);
        RoutineInfo[] records = [new(1), new(1), new(2)];
        records[1].routineState = RoutineState.Over;
        Assert.Equal(0, ends);
        records[2].routineState = RoutineState.Over;
        Assert.Equal(1, ends);
        Assert.Empty(AsyncLoadManager.Instance.lstRoutinePipeLine);
    }

    [Fact]
    public void TagsReachChildrenButNoGrandchildren()
    {
        OpenPage("Hold");
        var page = Engine.Scenes.FindPath("Page")!;
        Func_Tag_Layer.AddTag(page, "Player", true);
        Assert.Equal(page.Children.Prepend(page), Func_Tag_Layer.getObjsFromTagName("Player"));
        Assert.StartsWith("指定的Tag不存在", Assert.Throws<ArgumentException>(() => Func_Tag_Layer.AddTag(page, "?", false)).Message);
        Assert.StartsWith("指定的Layer不存在", Assert.Throws<ArgumentException>(() => Func_Tag_Layer.AddLayer(page, "?", false)).Message);
    }

    [Fact]
    public void TheIntroLeadsThroughItsThreeBundles()
    {
        OpenPage("Intro");
        Tap("Intro/RuVu");
        foreach (var stop in new[] { "First", "Challenge", "Suger" })
        {
            Arrive(stop);
            Tap("Page/On");
        }
        WaitFor("Intro/1");
    }

    [Fact]
    public void ANoticeWithAnActionReportsItsButton()
    {
        OpenPage("Notifications");
        var lines = ListenToLog();
        Tap("Try/Action");
        Wait(6);
        Tap(Engine.Scenes.All<Label>().Single(label => label.Text == "In Background").Object.Parent!.ToString());
        WaitFor(() => lines.Exists(line => line.Contains("Got action background")));
    }

    [Fact]
    public void AFinalOutsideTrainingTakesTheSecondTrack()
    {
        OpenPage("RaceTrial");
        (Get<Dropdown>("Choice/Kind").Chosen, Get<Dropdown>("Choice/Match").Chosen) = (1, 3);
        Tap("Choice/Begin");
        Assert.Equal((true, false, false), (Sees("Game/Final"), Sees("Game/Usual"), Sees("Choice")));
    }

    [Fact]
    public void APoolLendsItsOldestAgainAndAPictureFollowsADrag()
    {
        OpenPage("Pool");
        var pets = Get<ObjectPool>("Pets");
        var (first, second, third) = (pets.Take(), pets.Take(), pets.Take());
        Assert.True(first == third && first != second);

        OpenPage("OnePager");
        var apple = Get<Picture>("Host/OnePage/Cell5/Img").Object;
        Visit.Hand.Drag(apple.ScreenAt, new Vector2(900, 300));
        Assert.Equal(0, Vector2.Distance(new(900, 300), apple.ScreenAt), 1.0);
    }

    private class Step(int order, List<string> calls) : Component, IExecOrder
    {
        public int ExecuteOrderNum => order;
        public void UniteAwake() => calls.Add($"awake {order}");
        public void UniteStart() => calls.Add($"start {order}");
    }

    private sealed class OtherStep(int order, List<string> calls) : Step(order, calls);
}
