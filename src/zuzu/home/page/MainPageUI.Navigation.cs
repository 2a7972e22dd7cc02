using Stage;

namespace Zuzu;

/// <content>The ways from the home page to everything else.</content>
public sealed partial class MainPageUI
{
    [Child("Places/Main")] private CustomBtn btnMain = null!;
    [Child("Places/Recommend")] private CustomBtn btnRecommend = null!;
    [Child("Places/Monster")] private Button btnMonster = null!;
    [Child("Places/Room")] private Button btnRoom = null!;
    [Child("Btn_Game")] private Button btnGame = null!;
    [Child("Btn_Exchange")] private Button Btn_Exchange = null!;
    [Child("btn_userinfo")] private Button btn_userinfo = null!;
    [Child("Btn_Group_Top_Right/Open_ClassSchedule")] private Button _openClassSchedule = null!;
    [Child("Btn_Group_Top_Right/Get_StudyAward")] private Button _getStudyAward = null!;
    [Child("Btn_Group_Bottom_Right/Open_Privilege")] private Button _openPrivilege = null!;
    [Child("Btn_Group_Bottom_Right/Open_Report")] private Button _openReport = null!;
    [Child("Zuzu")] private HomeMascot mascot = null!;

    /// <summary>Goes to a place of this page. The way to the mascot has its energy fetched.</summary>
    public static void LoadNextScene(string sceneName)
    {
        if (sceneName == "VavarAvur")
            DataManager.Instance.GetZuzuLevelData(null);
        ToolKit.GoTo(sceneName);
    }

    /// <summary>Goes to the hall of the runner park; only who has signed up may run.</summary>
    public void OpenKp()
    {
        if (!Global.userInfo.IsRegister)
        {
            LogIn(Object);
            return;
        }
        UORMgr.Instance.AddOperation(OperationId.click_kskp);
        Visit("LC_Hall", "LC_Game");
    }

    /// <summary>Gives every control its work; once, in the first frame.</summary>
    public void BindEvent()
    {
        Nimbo_Messager.Instance.AddListener<MainPageTipBeginMessage>(BeginTipMessage);
        btnMain.onClick.Add(ShowMyClassList);
        itemView.Moved.Add(static _ => ShowTip.Instance.HideClickFinger());
        btnRecommend.onClick.Add(ShowRecommendPage);
        btnRecommend.Object.Visible = false;
        btnRoom.Clicked.Add(OpenRoom);
        btnMonster.Clicked.Add(() => Visit("MonsterHouse", "怪兽屋"));
        btnGame.Clicked.Add(OpenKp);
        _openClassSchedule.Clicked.Add(() => PlanOfLearnPager.simpleShow(Object.Parent));
        _getStudyAward.Clicked.Add(() => ShowGet_StudyAwardTip(FromButton));
        Btn_Exchange.Clicked.Add(OpenExchange);
        _openReport.Clicked.Add(static () => ShowTip.Instance.ShowOpenReport());
        btn_userinfo.Clicked.Add(OnBtn_userinfo);
        _btnTea.Clicked.Add(Button_Btn_Tea_onClick);
        _btnTea.Object.Find<Label>("Image_tea0_1/Text")!.Text = IsWhole ? "班主任" : "助教老师";
        BindStage1();
        InitNimboMenu();
    }

    /// <summary>Leads parents to their own area, or to the login.</summary>
    public void OnBtn_userinfo()
    {
        CloseNimboMenu();
        if (Global.userInfo.IsRegister)
            ParentsAreaPage.AskAtGate(OpenParentsArea);
        else
            LogIn();
    }

    private void OpenParentsArea()
    {
        HideVoices(guideaudio0, guideaudio1, guideaudio2, guideaudio3);
        ShowTip.Instance.HideClickFinger();
        ParentsAreaPage.simpleShow(Object.Parent);
    }

    /// <summary>On the reduced page the mascot's room is for those who have signed up.</summary>
    private void OpenRoom()
    {
        if (isUpdateOver || Global.userInfo.IsRegister)
            Visit("VavarAvur", "Pindle家");
        else
            LogIn();
    }

    /// <summary>Goes to a place and counts the visit.</summary>
    private static void Visit(string scene, string usage)
    {
        LoadNextScene(scene);
        ToolKit.UM_Event(usage);
    }

    private void ShowPlanButton(bool isThere)
    {
        if (isThere)
            ScaleTeacherSigns(0);
        else if (!_openClassSchedule.Object.Visible && !_getStudyAward.Object.Visible)
            ScaleTeacherSigns(0.7f);
        _openClassSchedule.Object.Visible = isThere;
    }
}
