using Stage;

namespace Zuzu;

/// <content>The small apps begin with two big doors: the course and the runner park.</content>
public sealed partial class MainPageUI
{
    private const int RecommendView = 0, ClassView = 1;

    [Child("Stage1UI")] private SceneObject Stage1UI = null!;
    [Child("Stage1UI/ClassWorld")] private Button Stage1_ClassWorld = null!;
    [Child("Stage1UI/PKGame")] private Button Stage1_PKGame = null!;
    [Child("TopLeft_BtnBack")] private Button TopLeft_BtnBack = null!;

    /// <summary>The view behind the doors: 1 the course, 0 recommendations.</summary>
    private int currType;

    /// <summary>Leaves the doors for one of the views.</summary>
    public void InitNewUI(int type)
    {
        if (IsWhole)
            return;
        Stage1UI.Visible = false;
        currType = type;
        TopLeft_BtnBack.Object.Visible = true;
        Btn_Exchange.Object.Visible = btnRecommend.Object.Visible = btnRoom.Object.Visible = false;
        if (type != ClassView)
            return;
        HomeVisits.CountFirst();
        UORMgr.Instance.AddOperation(OperationId.click_swxl);
        Global.FastOpenClassWorld = true;
        btnGame.Object.Visible = true;
        ShowClassName(true);
        Btn_Exchange.Object.Visible = isUpdateOver && !IsWhole;
        GuideClickSection(DataManager.SmallApp);
    }

    /// <summary>Back to the doors.</summary>
    public void BackLastUI()
    {
        Stage1UI.Visible = true;
        TopLeft_BtnBack.Object.Visible = Btn_Exchange.Object.Visible = _openClassSchedule.Object.Visible = false;
        btnRoom.Object.Visible = true;
        btnRecommend.Object.Visible = isUpdateOver || !IsWhole;
        ShowMonsterHouse(false);
        ShowTeacher(Counselor);
        Global.FastOpenClassWorld = false;
        if (currType == ClassView)
        {
            if (HomeVisits.AreFirst)
            {
                WorldsManager.Instance.Rewind();
                WorldsManager.Instance.ResetMessage(HomeNotice.Plan);
            }
            ShowClassName(false);
            btnGame.Object.Visible = false;
        }
        btnMain.isOn = true;
        HideTabMenus();
        ClearCards();
        Obj_NimboMenu.Visible = true;
    }

    private void BindStage1()
    {
        Stage1_ClassWorld.Clicked.Add(ShowMyClassList);
        Stage1_PKGame.Clicked.Add(OpenKp);
        TopLeft_BtnBack.Clicked.Add(BackLastUI);
    }

    /// <summary>The doors, or the view that the child was in.</summary>
    private void LayOutStage1()
    {
        Stage1UI.Visible = !Global.FastOpenClassWorld;
        btnMain.isOn = true;
        btnMain.Object.Visible = btnGame.Object.Visible = false;
        ShowClassName(false);
        Obj_NimboMenu.Visible = btnRecommend.Object.Visible = btnRoom.Object.Visible = true;
    }
}
