using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>What parents and children see on their way to the home page.</summary>
public sealed class StartPagesTest : StartingTest, IAppStore
{
    private const string Update = "LoadingPage/UpdateTip/Panel_Result";
    private const string Newest = "https://zuzu.example/new";

    private readonly List<string> store = [];

    private List<Uri> OpenedAddresses => ((HeadlessDisplay)ZuzuApp.Settings.Display).OpenedAddresses;

    [Fact]
    public void ParentsMayGetANewVersionNowOrLater()
    {
        Open();
        School.Faults[VersionCheck] = Version("noticeswitch");
        Agree();
        Tap($"{Update}/btnApply");
        Assert.Equal([new(Newest)], OpenedAddresses);
        Tap($"{Update}/btnCancel");
        WaitFor(HomePage);
    }

    [Fact]
    public void ThereIsNoWayRoundAVersionThatIsNeeded()
    {
        Open();
        School.Faults[VersionCheck] = Version("noticeswitch", "forceswitch");
        Agree();
        Tap($"{Update}/btnKnow");
        WaitFor($"{Update}/btnKnow");
        Assert.Equal([new(Newest)], OpenedAddresses);
        Assert.False(Sees($"{Update}/btnCancel") || Sees($"{Update}/btnApply"));
        School.Faults.Clear();
        Tap($"{Update}/btnKnow");
        WaitFor(HomePage);
    }

    [Fact]
    public void AStoreWithServicesOfItsOwnIsNamedAndToldOfANeededVersion()
    {
        Settings = settings => settings with { Market = ThirdPartyTool.HuaweiStore, AppStore = this };
        Open();
        School.Faults[VersionCheck] = Version("forceswitch");
        Agree();
        WaitFor($"{Update}/btnKnow");
        Assert.True(Sees("LoadingPage/FirstLoadPage/huawei1"));
        Assert.Equal(["start", "needed"], store);
        Look("store", ScreenShape.Wide);
    }

    [Fact]
    public void TheCountingLoaderHoldsItsSceneBackUntilAHundred()
    {
        Open("gallery/Loading");
        Tap("Go");
        WaitFor(() => Read("Loading/Percent") == "60%");
        Photograph("loading-counts");
        WaitFor(() => Read("Loading/Percent") == "99%");
        Wait(0.1);
        Assert.Equal("gallery/lists/Pages", Visit.App.Engine.Scenes.Active.Name);
    }

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void EachPageFitsEveryScreen(ScreenShape shape)
    {
        Open(shape: shape);
        Look("agreement", shape);
        Agree();
        WaitFor("LoadingPage/FirstLoadPage/LoadText1");
        Progress(shape, "first");
        WaitFor(HomePage);
        StartAgain();
        Agree();
        Progress(shape, "later");

        foreach (var (name, page, path, fault) in new[]
        {
            ("update", Update, VersionCheck, Version("noticeswitch")),
            ("update-needed", Update, VersionCheck, Version("forceswitch")),
            ("login", "LoadingPage/LoginPager", VersionCheck, new Fault { Body = """{"code":301}""" }),
            ("error", ErrorPage, "/api/get_all_word/", new Fault { Status = 500 }),
        })
        {
            School.Faults[path] = fault;
            StartAgain();
            Agree();
            WaitFor(page);
            Look(name, shape);
        }
        ErrorUI.Instance.CallMsgTip2();
        const string copy = "ErrorUI/Obj_WeChat/Panel/Buttons/btnCopy";
        Look("no-contact", shape);
        Assert.False(Sees(copy));
        DataManager.Instance.wechat_dic[1] = JsonData.Parse("""{"wechat":"wang"}""")!;
        ErrorUI.Instance.CallMsgTip2();
        Look("contact", shape);
        Tap(copy);
        Assert.Equal("wang", ZuzuApp.Settings.Display.Clipboard);
    }

    void IAppStore.Start() => store.Add("start");

    void IAppStore.OfferRating() => store.Add("rating");

    void IAppStore.OfferUpdate(bool isNeeded, Action<string> quit) => store.Add(isNeeded ? "needed" : "offered");

    /// <summary>The page in the middle of its work: here that is done in a blink.</summary>
    private void Progress(ScreenShape shape, string name)
    {
        var page = LoadingPage.Inst!;
        page.LoadText.Text = "正在更新资源, 请稍候...";
        page.LoadText.Object.Visible = true;
        page.loadGameManager(new GameManagerLoadMessage(0.42f));
        Photograph($"start-{name}-{shape}");
    }

    private void Look(string name, ScreenShape shape)
    {
        Wait(1);
        Photograph($"start-{name}-{shape}");
    }

    /// <summary>The answer to the version check with some switches on.</summary>
    private static Fault Version(params string[] switches)
    {
        var version = switches.ToDictionary(name => name, _ => "1");
        version["link"] = Newest;
        version["desc"] = "新的一版来了：\n1. 一年级多了二十节课\n2. 算盘更好拨了\n3. 修好了一些小毛病";
        return new() { Body = JsonData.Write(new Dictionary<string, object> { ["code"] = "200", ["data"] = version }) };
    }
}
