using Stage;

namespace Zuzu;

/// <summary>The home page: the child's course as a row of cards, and the ways to everything else.</summary>
public sealed partial class MainPageUI : SingleFrameworkWithTemplate<MainPageUI>
{
    /// <summary>Seven is the app with all courses; anything else a small one, which begins with two big doors.</summary>
    private const string Whole = "7";

    public string AppStage = Whole;

    /// <summary>The full home page; the reduced one has the course and little else.</summary>
    public bool isUpdateOver;

    /// <summary>The first data of this page have come.</summary>
    public bool isInitMianPageData;

    /// <summary>False: the class tab is turned on by code, not by a tap.</summary>
    public bool isCantPlayAudio = true;

    private bool isListening;

    private static HomeCourseDataManger HCDataMgr => HomeCourseDataManger.Instance;

    private bool IsWhole => AppStage == Whole;

    /// <summary>Begins the page: anew after a login.</summary>
    public void InitUI()
    {
        var fetchAnew = !Global.IsFirstInMianPage;
        DataManager.Instance.GetParkourToken(1);
        LayOut();
        HCDataMgr.get_home_course_show(ShowData, fetchAnew);
        Global.IsFirstInMianPage = false;
        ToolKit.PartShowType = LevelAbType.Common;
    }

    /// <summary>Has the mascot's energy fetched.</summary>
    public void InitMainpageData() => DataManager.Instance.GetZuzuLevelData(null);

    /// <summary>Begins the row of notices, once the cards stand.</summary>
    public IEnumerator<Wait> DelayFrame()
    {
        yield return Wait.FrameEnd;
        Nimbo_Messager.Instance.TriggerMessage(new MainPageTipBeginMessage("隐私政策", true));
    }

    /// <summary>Follows changes of the child's stage and courses.</summary>
    public bool OnChangeRefreshUi(BaseMessage message)
    {
        if (!isInitMianPageData)
            return true;
        var change = ((MessageCallBack)message).UiName;
        if (change is "NewShopUI" or "RefreshUi_Mainpage" || (change == "study_stage" && IsWhole))
            ShowMyClassList();
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Global.SetRequestedLandscapeOrientation();
        DataManager.Instance.Senddevice();
        AppStage = DataManager.Instance.GetAppStage();
        isUpdateOver = MainManager.Instance.isUpdateOver;
        if (Global.setting.PlayerFirstTime == 0)
            Global.setting.PlayerFirstTime = Clock.Now.UtcTicks;
        Global.setting.isStayMonsterHouse = false;
    }

    protected override void OnFirstFrame()
    {
        BindEvent();
        Global.MianPageInitCount++;
        if (Global.userInfo.UID == "")
        {
            ErrorUI.Instance.SetMsg(499, true);
            return;
        }
        InitUI();
    }

    protected override void OnHidden()
    {
        Global.isWeekPlanTipLastWorld = "";
        if (Nimbo_Messager.Instance1 is not { } bus)
            return;
        bus.RemoveListener<MessageCallBack>(OnChangeRefreshUi);
        bus.RemoveListener<MainPageTipBeginMessage>(BeginTipMessage);
        isListening = false;
    }

    private void LayOut()
    {
        btnRecommend.Object.Visible = isUpdateOver;
        btnMain.isOn = true;
    }

    private void ShowData()
    {
        isInitMianPageData = true;
        ShowMyClassList();
        if (!isListening)
            Nimbo_Messager.Instance.AddListener<MessageCallBack>(OnChangeRefreshUi);
        isListening = true;
        Engine.Start(DelayFrame(), this);
    }
}
