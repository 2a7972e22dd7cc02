using System.Text.Json.Nodes;
using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Begins on the home page of one of the school's sample children.</summary>
public abstract class SampleChildTest : AppTest
{
    protected const string Page = "WorldsManager/MainPageUI";
    protected const string ChapterPage = "WorldsManager/WorldsPager";
    protected const string Chapter = ChapterPage + "/WorldsPage/MapBtnGroup";

    /// <summary>The cards of the chapter's lessons, by their numbers.</summary>
    protected const string Cards = Chapter + "/ScrollViewGroup/ScrollViewWorlds/Viewport/Content";

    /// <summary>The short tip that was shown last.</summary>
    protected static string Tip => ShowTip.Inst!.Object.Find<Label>("ShowTipPager/ShowTipPage/imgDelayTip/Text")!.Text;

    /// <summary>Else a bubble on the home page points the sample child there.</summary>
    protected bool KnowsThePark { get; set; } = true;

    /// <summary>The notices over the home page.</summary>
    protected IEnumerable<SceneObject> Notices => Scenes.FindPath(Page)!.Children.Concat(Scenes.FindPath("WorldsManager")!.Children)
        .Where(static child => child.Find("ButtonClose") != null);

    protected void PlaySmallApp() => Settings = static settings => settings with { ApplicationId = "com.brisvane.orbitelzuzu1" };

    /// <summary>Logs a sample child in and opens its home page.</summary>
    protected void EnterAs(string phone, ScreenShape shape = ScreenShape.Wide)
    {
        Open("gallery/Keypad", shape);
        Become(phone);
        ComeHome();
    }

    /// <summary>Makes the running app that of a sample child.</summary>
    protected void Become(string phone)
    {
        Ask("/login/index/mobilevalidate", new() { ["mobile"] = phone });
        var account = Ask("/login/index/mobilelogin", new() { ["mobile"] = phone, ["code"] = SchoolLines[^1][^6..] })!;
        DataManager.Instance.SaveUserData(account, 0);
        ZuzuApp.Preferences.Set("agreement_Tip", 1);
        PreferencesFactory.SetInt("lc.pkh", KnowsThePark ? 1 : 0);
    }

    /// <summary>Another sample child takes the device, and comes to its home page.</summary>
    protected void HandOverTo(string phone)
    {
        Become(phone);
        ComeHome();
    }

    /// <summary>Starts as everybody does, and waits for what the home page has to say.</summary>
    protected void ComeHome()
    {
        Scenes.Load("LoadingPage");
        Arrive("LoadingPage");
        WaitFor(() => HomeIsAtRest || (Scenes.FindPath(Page) != null && Notices.Any()) || Scenes.First<PKGameTip>() != null);
    }

    /// <summary>Fills in a login panel with a phone number and the code that the school sends to it.</summary>
    protected void LogIn(string panel, string phone)
    {
        Tap($"{panel}/Tran/Toggle_Agree");
        Tap($"{panel}/LoginPanel/input_phone");
        Type(phone);
        Tap($"{panel}/LoginPanel/btn_getCode");
        Tap($"{panel}/LoginPanel/input_code");
        Visit.TypeCode();
        Tap($"{panel}/LoginPanel/btn_login");
    }

    /// <summary>Holds back what is downloaded from now on, all of it or one file.</summary>
    protected void HoldDownloads(string file = "/newreconline/*") => School.Faults[file] = new Fault { Wait = Timeout.InfiniteTimeSpan };

    /// <summary>Pauses a download that is held back, and lets the next one come. Here time goes on during a request.</summary>
    protected void PauseDownload(string card)
    {
        WaitInVain(0.6);
        TapInVain($"{card}/DownLoadingBtn/WaitBtn", 0.02);
        School.Faults.Clear();
    }

    protected void ChooseCourse(string course)
    {
        Assert.NotEqual(course, Read($"{Page}/Top/Text_Name"));
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Top/Board");
        Wait(1.5);
        Scenes.All<MainToggleTool>().First(card => card.Label_D!.Text == course && card.Object.Showing).Get<Toggle>()!.IsOn = true;
        WaitFor(() => Read($"{Page}/Top/Text_Name") == course && !Sees($"{Page}/ClassMenu/Menu"));
    }

    /// <summary>Closes the notices that there are.</summary>
    protected bool NoticesAreOver
    {
        get
        {
            foreach (var notice in Notices)
                notice.Find<Button>("ButtonClose")!.Click();
            Scenes.First<PKGameTip>()?.Close();
            return HomeIsAtRest;
        }
    }

    /// <summary>Closes the notices and opens a chapter from its card.</summary>
    protected void OpenChapter(int index)
    {
        while (Notices.FirstOrDefault() is { } notice)
        {
            notice.Find<Button>("ButtonClose")!.Click();
            Wait(0.5);
        }
        Scenes.All<SectionCard>()[index].Get<Button>()!.Click();
        WaitFor(Cards);
        Wait(0.6);
    }

    /// <summary>Tells the school that the child has solved every part of some lessons.</summary>
    protected void Learn(int course, params int[] lessons) => School.Area<global::School.Areas.Preferences>().Keep(
        Global.userInfo.UID,
        [.. from lesson in lessons from part in Enumerable.Range(1, 9) select ($"P{course}.L{lesson * 100 + part}.HS", "6")],
        School.Clock.Seconds);

    /// <summary>Goes on from the screen that ends a lesson's parts; an award that the child has already goes on by itself.</summary>
    protected void PassEndScreen()
    {
        const string plain = "NewOverUI/Button (1)", award = "NewOverAwarkUI/Canvas/Btn_Next";
        var scene = Scenes.Active.Name;
        WaitFor(() => Sees(plain) || Sees(award) || Scenes.Active.Name != scene);
        Wait(0.1);
        if (Array.Find([plain, award], Sees) is { } button)
            Tap(button);
    }

    /// <summary>Closes a lesson's summary, once it is there.</summary>
    protected void CloseSummary()
    {
        const string button = "Summary/Summary/Btn_Over";
        WaitFor(() => Sees(button));
        Tap(button);
    }

    /// <summary>Closes a lesson's summary, and goes home from the panel that follows; that of an older package has no button for it.</summary>
    protected void LeaveSummary()
    {
        CloseSummary();
        WaitFor(static () => OverPanelUI.isSimpleShow() || NewContinuePanel.isSimpleShow());
        if (OverPanelUI.isSimpleShow())
            Tap("OverPanelUI/GoOn");
        else
            ToolKit.nextSceneName("MainPage");
    }

    /// <summary>Lets the school answer with other courses, and opens the home page with them.</summary>
    protected void ChangeHome(Action<JsonNode> change)
    {
        ChangeReply("/api/home_page/", [], change);
        Scenes.Load("MainPage");
        Wait(0.1);
        WaitFor(() => Scenes.All<SectionCard>().Count > 0);
    }

    /// <summary>Lets the school give another answer to a question from now on.</summary>
    protected void ChangeReply(string path, Dictionary<string, object> fields, Action<JsonNode> change)
    {
        var data = JsonNode.Parse(Ask(path, fields)!.ToJson())!;
        change(data);
        School.Faults[path] = new Fault { Body = new JsonObject { ["code"] = 200, ["message"] = "", ["data"] = data }.ToJsonString() };
    }

    /// <summary>Asks the school as the app does.</summary>
    protected JsonData? Ask(string path, Dictionary<string, object> fields)
    {
        JsonData? data = null;
        var done = false;
        Visit.App.Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + path, fields, answer =>
        {
            data = answer.Data;
            done = true;
        }), Nimbo_WebRequest.Instance);
        WaitFor(() => done);
        return data;
    }
}
