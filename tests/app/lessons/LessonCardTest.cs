/*
 * Follows the download controls on a lesson's card through success, pause, deletion, failure, slow
 * files and changes of network. Begin enters as a child with the first lesson done and opens a
 * chapter; a test then taps a card and compares the buttons it offers with the files on the
 * device. The juice lesson serves in most of these tests, and its bundles are looked up in the
 * app's own table. Trouble is made from outside, by faults on the school's server, by the network
 * field, or by changing that table or deleting files.
 */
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
    private const string Juice = Cards + "/2";

    /// <summary>
    /// The app reads this through the function that Begin passes into the settings, so a test can
    /// change the network in the middle of a download.
    /// </summary>
    private NetworkKind network = NetworkKind.Free;

    /// <summary>
    /// Builds a new list from the app's table at each call. A caller may therefore remove rows from
    /// the table while it walks through the list.
    /// </summary>
    private static List<AbMd5Config> JuiceBundles => [.. Md5Manager.Instance.AllConfigDics.Values.Where(static row => row.AbPath.StartsWith("juice"))];

    /// <summary>
    /// Looks at the disk at each call, so it can be polled while a download runs.
    /// </summary>
    private static int JuiceOnDevice => JuiceBundles.Count(static row => File.Exists(Md5Manager.Instance.GetAbFullPath(row)));

    private static List<string> JuiceScenes =>
        [.. DataManager.Instance.GetworlddataById(2705)!.levelsData!.Items.Select(static part => part.Text("firstscenename"))];

    [Fact]
    public void ALessonIsFetchedPausedFinishedAndDeleted()
    {
        Begin();
        // Holding the file of the second scene stops the download part way, which leaves time to
        // pause it with one bundle on the device.
        HoldDownloads(FileOf(JuiceScenes[1]));
        Tap($"{Juice}/DownLoadBtn");
        WaitFor(static () => JuiceOnDevice == 1);
        PauseDownload(Juice);
        Wait(3);
        Photograph("chapter-download");
        // Offers joins the last path step of each visible button with spaces. Equality with one
        // name thus also proves that the other download buttons are hidden.
        Assert.Equal(("GoOnBtn", 0), (Offers(Juice), Get<Group>($"{Juice}/UnWatch").Opacity));
        Assert.InRange(JuiceOnDevice, 1, JuiceBundles.Count - 1);

        Tap($"{Juice}/DownLoadingBtn/GoOnBtn");
        WaitFor($"{Juice}/DelDownLoad");
        Assert.Equal(("DelDownLoad", "下载成功", 1), (Offers(Juice), Read($"{Juice}/ImageTip/Text"), Get<Group>($"{Juice}/UnWatch").Opacity));

        Wait(0.5);
        Tap($"{Juice}/DelDownLoad");
        Wait(0.5);
        Photograph("chapter-delete");
        Assert.Equal("voice/ShowTip/delete", AudioManager.Instance.UIAudioSource.Clip?.Name);
        Tap($"{Question}/btnCancel");
        // Refusing keeps the whole lesson on the device and cuts off the spoken question.
        Assert.Equal((JuiceBundles.Count, false), (JuiceOnDevice, AudioManager.Instance.UIAudioSource.IsPlaying));

        Tap($"{Juice}/DelDownLoad");
        Tap($"{Question}/btnApply");
        Assert.Equal(("DownLoadBtn", "删除成功", 0), (Offers(Juice), Read($"{Juice}/ImageTip/Text"), JuiceOnDevice));
        // Deleting the juice lesson must leave the files of its neighbour alone.
        Assert.Equal("DelDownLoad", Offers($"{Cards}/1"));
    }

    [Fact]
    public void ADoubleTapOnlyFetches()
    {
        Begin();
        // The spot is looked up once, because the later taps must hit the same point whatever
        // button has appeared there. The last one falls where a button for deleting may just have
        // come up, and must not open its question.
        var button = Visit.Hand.FindSpot(Scenes.FindPath($"{Juice}/DownLoadBtn"))!.Value;
        Visit.Hand.TapAt(button);
        Visit.Hand.TapAt(button);
        WaitFor($"{Juice}/DelDownLoad");
        Visit.Hand.TapAt(button);
        Wait(1);
        Assert.False(Sees(Question));
    }

    [Fact]
    public void TheNextLessonOnTheHomePageFetchesItselfAndOpens()
    {
        EnterAs("10000000003");
        WaitFor(() => NoticesAreOver);
        // The button's text form serves as its path, so the test needn't know which lesson the
        // home page proposes.
        var card = $"{MainPageUI.Inst!.worldButton}";
        Assert.Equal("DownLoadBtn", Offers(card));
        Tap(card);
        WaitFor(static () => LevelManager.Instance is { IsLevelRunning: true });
    }

    /// <summary>Whoever taps a lesson whose files have gone comes back to its card, and the lesson is fetched.</summary>
    [Fact]
    public void ALessonThatIsMissingIsFetchedAndOpens()
    {
        Begin();
        // The table still lists the bundles and the card still counts as downloaded, so the loss
        // shows only when the lesson is opened.
        FetchAndLose(Juice, "juice");
        Tap(Juice);
        WaitFor(Message);
        Assert.Equal("网络开小差啦,果汁店开张啦没有下载成功, 正在为您重新下载", Says("MaskBlock_Text"));
        Tap($"{Message}/btnKnow");
        WaitFor($"{Juice}/DelDownLoad");
        Tap(Juice);
        Arrive(JuiceScenes[0]);
    }

    [Fact]
    public void AMissingLessonLeadsBackToItsOwnChapter()
    {
        // Lesson 4 is marked as done before the second chapter opens. Finding card 5 again at the
        // end shows that the way back led to this chapter and not to the first.
        Begin(static () => WorldDataTool.SetWorldIsComplete(4), chapter: 1);
        FetchAndLose($"{Cards}/5", "beads");
        Tap($"{Cards}/5");
        WaitFor(Message);
        Wait(1);
        Assert.Contains(Heard, static clip => clip.Name == "voice/Audio/downloadtip2");
        Tap($"{Message}/btnKnow");
        WaitFor($"{Cards}/5/DelDownLoad");
    }

    [Fact]
    public void AFailedDownloadIsOfferedAgain()
    {
        Begin();
        School.Faults[FileOf(JuiceScenes[0])] = new Fault { Status = 500 };
        Tap($"{Juice}/DownLoadBtn");
        WaitFor(Message);
        Assert.Equal(("网络状态不稳定哦,重新下载试试吧", "DownLoadBtn"), (Says("MaskBlock_Text"), Offers(Juice)));

        // The fault has to go before the second attempt, or that would fail in the same way. Here
        // the message only closes, and the child must tap the download button again.
        School.Faults.Clear();
        Tap($"{Message}/btnKnow");
        Tap($"{Juice}/DownLoadBtn");
        WaitFor($"{Juice}/DelDownLoad");
    }

    [Fact]
    public void ALessonWithoutContentLeadsBack()
    {
        // Without its rows in the table the lesson has nothing to fetch, so the tap brings a
        // message at once, and confirming it leaves the chapter page.
        Begin(static () => JuiceBundles.ForEach(static row => Md5Manager.Instance.AllConfigDics.Remove(row.AbPath)));
        Tap($"{Juice}/DownLoadBtn");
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
        // Changed only after the chapter is open, so that just the download meets the other
        // network. With no network there is no question to answer, hence the null.
        network = kind;
        Tap($"{Juice}/DownLoadBtn");
        if (answer != null)
            Tap($"{NetQuestion}/{answer}");
        Wait(1);
        Assert.Equal((isFetched ? "DelDownLoad" : "DownLoadBtn", isFetched), (Offers(Juice), JuiceOnDevice > 0));
    }

    /// <summary>The lesson that waited stops with the one that was being fetched, whatever the answer.</summary>
    [Theory]
    [InlineData("btnApply", "DelDownLoad")]
    [InlineData("btnCancel", "DownLoadBtn")]
    public void ANetworkThatBeginsToCostStopsAll(string answer, string then)
    {
        Begin(chapter: 1);
        Get<Button>($"{Cards}/5/DownLoadBtn").Click();
        Get<Button>($"{Cards}/6/DownLoadBtn").Click();
        // Only one lesson is fetched at a time, so the second card says that it waits.
        Assert.Equal("等待下载中", Read($"{Cards}/6/DownLoadingBtn/Slider/Text"));

        network = NetworkKind.Carrier;
        Tap($"{Question}/{answer}");
        Wait(1);
        // Consent resumes lesson 5 alone. Lesson 6 loses its place in the queue and has to be
        // tapped again.
        Assert.Equal((then, "DownLoadBtn"), (Offers($"{Cards}/5"), Offers($"{Cards}/6")));
    }

    /// <summary>No file takes ten seconds, but two of them do.</summary>
    [Fact]
    public void ASlowDownloadCanBeStopped()
    {
        Begin();
        var files = JuiceScenes.Take(2).Select(FileOf).ToList();
        files.ForEach(file => School.Faults[file] = new Fault { Wait = Timeout.InfiniteTimeSpan });
        Get<Button>($"{Juice}/DownLoadBtn").Click();
        foreach (var file in files)
        {
            // Each file is held for 360 frames, which is 6 seconds at 60 frames a second. One file
            // stays below ten seconds and two together pass them, so the message depends on the
            // time of the whole download.
            for (var frame = 0; frame < 6 * 60; frame++)
                Visit.App.Engine.Frame();
            School.Faults[file] = null;
            Visit.Hand.Frame();
        }
        Assert.Equal("网络异常,请检查网络设置", Says("MaskBlock_Result"));
        Get<Button>($"{Question}/btnApply").Click();
        Wait(1);
        Assert.Equal("DownLoadBtn", Offers(Juice));
    }

    [Fact]
    public void ParentsCanHaveEnoughOfTheNoticeAboutRoom()
    {
        // 600 << 20 is 629,145,600 for each juice bundle, enough to bring up the notice about
        // room. It is set before the chapter opens.
        Begin(static () => JuiceBundles.ForEach(static row => row.AbSize = 600 << 20));
        Tap($"{Juice}/DownLoadBtn");
        Tap($"{Panels}/MaskDel_Result/Panel_Result/btnCancel");
        // Asks for the same check again, which must stay silent once the notice has been refused.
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
        // The order matters: the settings come before the child enters, and the progress and the
        // caller's own changes before the chapter opens, since its cards are built from them.
        // Chapters count from 0.
        Settings = settings => settings with { Network = () => network };
        EnterAs("10000000001");
        if (chapter > 0)
            ChangeHome(static home => home["new_vip_info"]![0]!["each_info"]!["learn_control_info"]!["control_info"]!.AsArray().Clear());
        WorldDataTool.SetWorldIsComplete(1);
        Global.setting.LastIntoWorldNumber = 1;
        before?.Invoke();
        OpenChapter(chapter);
    }

    /// <summary>
    /// Scene names have capitals but the server's paths don't: Turtles_Part3_3 becomes
    /// /newreconline/Android/turtles_part3_3. The result is the key for holding a file or giving it
    /// a fault.
    /// </summary>
    private static string FileOf(string scene) => "/newreconline/Android/" + scene.ToLowerInvariant();

    /// <summary>
    /// Gives an empty text when the panel isn't shown, so that a missing message fails as a plain
    /// difference.
    /// </summary>
    private string Says(string panel) => Sees($"{Panels}/{panel}") ? Get<TipPanel>($"{Panels}/{panel}").Content!.Text : "";

    /// <summary>The buttons for downloads that a card shows.</summary>
    private string Offers(string card) => string.Join(' ',
        new[] { "DownLoadBtn", "UpdateLoadButton", "DelDownLoad", "DownLoadingBtn/GoOnBtn", "DownLoadingBtn/WaitBtn" }
            .Where(button => Sees($"{card}/{button}")).Select(Path.GetFileName));

    /// <summary>A tap on the card fetches the lesson; then its files vanish behind the card's back.</summary>
    private void FetchAndLose(string card, string bundles)
    {
        Tap(card);
        WaitFor($"{card}/DelDownLoad");
        // Only files are deleted. The rows stay in the table, and nothing tells the card.
        foreach (var row in Md5Manager.Instance.AllConfigDics.Values.Where(row => row.AbPath.StartsWith(bundles)))
            File.Delete(Md5Manager.Instance.GetAbFullPath(row));
    }
}
