using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The buttons on the card of a lesson: download, pause, go on, delete, and what it teaches.</summary>
public sealed class LessonCardTest : SampleChildTest
{
    private const string Panels = "ShowTip/ShowTipPager/ShowTipPage/CellTipPanel";
    private const string Question = Panels + "/MaskBlock_Result/Panel_Result";
    private const string Message = Panels + "/MaskBlock_Text/Panel_Result";
    private const string NetQuestion = Panels + "/NetTip_Result/Panel_Result";
    private const string Turtles = Cards + "/2";

    private NetworkKind network = NetworkKind.Free;

    private static List<AbMd5Config> TurtleBundles => [.. Md5Manager.Instance.AllConfigDics.Values.Where(static row => row.AbPath.StartsWith("turtles"))];

    private static int TurtlesOnDevice => TurtleBundles.Count(static row => File.Exists(Md5Manager.Instance.GetAbFullPath(row)));

    [Fact]
    public void ALessonIsFetchedPausedFinishedAndDeleted()
    {
        Begin();
        Tap($"{Turtles}/DownLoadBtn");
        Tap($"{Turtles}/DownLoadingBtn/WaitBtn");
        Wait(3);
        Photograph("chapter-download");
        Assert.Equal("GoOnBtn", Offers(Turtles));
        Assert.InRange(TurtlesOnDevice, 1, TurtleBundles.Count - 1);

        Tap($"{Turtles}/DownLoadingBtn/GoOnBtn");
        WaitFor($"{Turtles}/DelDownLoad");
        Assert.Equal(("DelDownLoad", "下载成功"), (Offers(Turtles), Read($"{Turtles}/ImageTip/Text")));

        Tap($"{Turtles}/DelDownLoad");
        Wait(0.5);
        Photograph("chapter-delete");
        Tap($"{Question}/btnCancel");
        Assert.Equal(TurtleBundles.Count, TurtlesOnDevice);

        Tap($"{Turtles}/DelDownLoad");
        Tap($"{Question}/btnApply");
        Assert.Equal(("DownLoadBtn", "删除成功", 0), (Offers(Turtles), Read($"{Turtles}/ImageTip/Text"), TurtlesOnDevice));
        Assert.Equal("DelDownLoad", Offers($"{Cards}/1"));
    }

    /// <summary>Whoever taps a lesson that is not there comes back to its card, and the lesson is fetched.</summary>
    [Fact]
    public void ALessonThatIsMissingIsFetchedAndOpens()
    {
        Begin();
        Tap(Turtles);
        WaitFor(Message);
        Assert.Equal("网络开小差啦,小乌龟来做客没有下载成功, 正在为您重新下载", Says("MaskBlock_Text"));
        Tap($"{Message}/btnKnow");
        WaitFor($"{Turtles}/DelDownLoad");
        Tap(Turtles);
        WaitFor(() => Scenes.Active.Name == "Turtles_Part3_3");
    }

    [Fact]
    public void AMissingLessonLeadsBackToItsOwnChapter()
    {
        Begin(static () => WorldDataTool.SetWorldIsComplete(2), chapter: 1);
        Tap($"{Cards}/3");
        WaitFor(Message);
        Tap($"{Message}/btnKnow");
        WaitFor($"{Cards}/3/DelDownLoad");
    }

    [Fact]
    public void AFailedDownloadIsOfferedAgain()
    {
        Begin();
        School.Faults["/newreconline/Android/turtles_part3_3"] = new Fault { Status = 500 };
        Tap($"{Turtles}/DownLoadBtn");
        WaitFor(Message);
        Assert.Equal(("网络状态不稳定哦,重新下载试试吧", "DownLoadBtn"), (Says("MaskBlock_Text"), Offers(Turtles)));

        School.Faults.Clear();
        Tap($"{Message}/btnKnow");
        Tap($"{Turtles}/DownLoadBtn");
        WaitFor($"{Turtles}/DelDownLoad");
    }

    [Fact]
    public void ALessonWithoutContentLeadsBack()
    {
        Begin(static () => TurtleBundles.ForEach(static row => Md5Manager.Instance.AllConfigDics.Remove(row.AbPath)));
        Tap($"{Turtles}/DownLoadBtn");
        Assert.Equal("网络开小差啦, 请重新进入学习内容试试!", Says("MaskBlock_Text"));
        Tap($"{Message}/btnKnow");
        Assert.False(Sees(ChapterPage));
    }

    [Theory]
    [InlineData(NetworkKind.None, null, false)]
    [InlineData(NetworkKind.Carrier, "btnCancel", false)]
    [InlineData(NetworkKind.Carrier, "btnApply", true)]
    public void ANetworkThatCostsIsUsedOnlyWithLeave(NetworkKind kind, string? answer, bool isFetched)
    {
        Begin();
        network = kind;
        Tap($"{Turtles}/DownLoadBtn");
        if (answer != null)
            Tap($"{NetQuestion}/{answer}");
        Wait(1);
        Assert.Equal((isFetched ? "DelDownLoad" : "DownLoadBtn", isFetched), (Offers(Turtles), TurtlesOnDevice > 0));
    }

    /// <summary>The lesson that waited stops with the one that was being fetched, whatever the answer.</summary>
    [Theory]
    [InlineData("btnApply", "DelDownLoad")]
    [InlineData("btnCancel", "DownLoadBtn")]
    public void ANetworkThatBeginsToCostStopsAll(string answer, string then)
    {
        Begin(chapter: 1);
        Get<Button>($"{Cards}/3/DownLoadBtn").Click();
        Get<Button>($"{Cards}/4/DownLoadBtn").Click();
        Assert.Equal("等待下载中", Read($"{Cards}/4/DownLoadingBtn/Slider/Text"));

        network = NetworkKind.Carrier;
        Tap($"{Question}/{answer}");
        Wait(1);
        Assert.Equal((then, "DownLoadBtn"), (Offers($"{Cards}/3"), Offers($"{Cards}/4")));
    }

    /// <summary>No file takes ten seconds, but two of them do.</summary>
    [Fact]
    public void ASlowDownloadCanBeStopped()
    {
        Begin();
        var files = DataManager.Instance.GetworlddataById(2702)!.levelsData!.Items.Take(2)
            .Select(static part => "/newreconline/Android/" + part.Text("firstscenename").ToLowerInvariant()).ToList();
        files.ForEach(file => School.Faults[file] = new Fault { Wait = Timeout.InfiniteTimeSpan });
        Get<Button>($"{Turtles}/DownLoadBtn").Click();
        foreach (var file in files)
        {
            for (var frame = 0; frame < 6 * 60; frame++)
                Visit.App.Engine.Frame();
            School.Faults[file] = null;
            Visit.Hand.Frame();
        }
        Assert.Equal("网络异常,请检查网络设置", Says("MaskBlock_Result"));
        Get<Button>($"{Question}/btnApply").Click();
        Wait(1);
        Assert.Equal("DownLoadBtn", Offers(Turtles));
    }

    [Fact]
    public void ParentsCanHaveEnoughOfTheNoticeAboutRoom()
    {
        Begin(static () => TurtleBundles.ForEach(static row => row.AbSize = 600 << 20));
        Tap($"{Turtles}/DownLoadBtn");
        Tap($"{Panels}/MaskDel_Result/Panel_Result/btnCancel");
        ABManager.Instance.CheckAllDownCount();
        Assert.False(Sees($"{Panels}/MaskDel_Result"));
    }

    [Fact]
    public void TheCardTellsWhatItTeaches()
    {
        const string panel = Cards + "/1/KnowledgePoint";
        Begin();
        Tap($"{Cards}/1/Btn_Point");
        Wait(1);
        Photograph("chapter-points");
        Assert.Equal(("第1节", "数一数"), (Read($"{panel}/TitleText1"), Read($"{panel}/TitleText")));
        Assert.Equal("数感   观察力", Read($"{panel}/ScrollSize/ItemAnchors/ItemP/Text"));

        Tap(panel);
        Wait(1);
        Assert.False(Sees(panel));
    }

    /// <summary>Opens a chapter for a child that is through with the first lesson.</summary>
    private void Begin(Action? before = null, int chapter = 0)
    {
        Settings = settings => settings with { Network = () => network };
        EnterAs("10000000001");
        WorldDataTool.SetWorldIsComplete(1);
        Global.setting.LastIntoWorldNumber = 1;
        before?.Invoke();
        OpenChapter(chapter);
    }

    private string Says(string panel) => Sees($"{Panels}/{panel}") ? Get<TipPanel>($"{Panels}/{panel}").Content!.Text : "";

    /// <summary>The buttons for downloads that a card shows.</summary>
    private string Offers(string card) => string.Join(' ',
        new[] { "DownLoadBtn", "UpdateLoadButton", "DelDownLoad", "DownLoadingBtn/GoOnBtn", "DownLoadingBtn/WaitBtn" }
            .Where(button => Sees($"{card}/{button}")).Select(Path.GetFileName));
}
