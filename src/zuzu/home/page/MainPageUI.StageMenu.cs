using Stage;

namespace Zuzu;

/// <content>The menus of the second tab: the stages, and the choice between courses and games.</content>
public sealed partial class MainPageUI
{
    private const string Preschool = "幼升小";

    /// <summary>A stage that is optional shows a placeholder, its name with "_Wait", until it has a course.</summary>
    private static readonly (string Name, string Stage, bool IsOptional)[] StageButtons =
    [
        ("Ysx", Preschool, false), ("Ysx1", Preschool, false),
        ("Ynj", "一年级", false), ("Enj", "二年级", false), ("Sannj", "三年级", false),
        ("Sinj", "四年级", true), ("Wnj", "五年级", true), ("Lnj", "六年级", true),
    ];

    /// <summary>The stage whose courses are shown.</summary>
    public string CurrRecommendStage = "";

    [Child("Top/StageMenu")] private SceneObject Obj_StageMenu = null!;
    [Child("Top/StageMenu/Image_BG")] private SceneObject stageRow = null!;
    [Child("ShopTag")] private SceneObject Top_ShopTag = null!;
    [Child("ShopTag/Course")] private CustomBtn Btn_Shop_Course = null!;
    [Child("ShopTag/PK")] private CustomBtn Btn_Shop_PK = null!;

    /// <summary>Fits both menus to the catalogue and to the child's stage.</summary>
    public void InitTopStageMenu()
    {
        StageButton(DataManager.Instance.GetWordByKey("beianshenhe") == "0" ? "Ysx1" : "Ysx").Object.Visible = false;
        if (Global.userInfo.StudyStage != "")
            CurrRecommendStage = Global.userInfo.StudyStage;
        InitShopTag();
        MarkStage();
        foreach (var (name, stage, isOptional) in StageButtons)
        {
            var button = StageButton(name);
            button.onClick.Set(() => ChooseStage(stage));
            if (!isOptional)
                continue;
            button.Object.Visible = HCDataMgr.GetRecommendClassInfo(stage).Count > 0;
            stageRow.Find(button.Object.Name + "_Wait")!.Visible = !button.Object.Visible;
        }
    }

    private void InitShopTag()
    {
        if (!btnRecommend.isOn)
            Top_ShopTag.Visible = false;
        else if (HCDataMgr.game_stage_sale != null)
        {
            Top_ShopTag.Visible = true;
            Obj_StageMenu.Visible = IsWhole;
            (IsWhole ? Btn_Shop_Course : Btn_Shop_PK).isOn = true;
        }
        Btn_Shop_Course.onClick.Set(() =>
        {
            Obj_StageMenu.Visible = true;
            InitRecommendPageUI(AnyCourse);
        });
        Btn_Shop_PK.onClick.Set(InitPKPageUI);
    }

    private void ChooseStage(string stage)
    {
        if (stage == CurrRecommendStage)
            return;
        Global.userInfo.StudyStage = CurrRecommendStage = stage;
        MarkStage();
        audiotip.Visible = false;
        AudioManager.Instance.StopUIAudio(); // it was about the grade before
        InitRecommendPageUI(AnyCourse);
        if (noCourses.Visible)
            mascot.Say("no-courses");
    }

    private CustomBtn StageButton(string name) => stageRow.Find<CustomBtn>("Top_Menu_stage_" + name)!;

    private void MarkStage()
    {
        foreach (var (name, stage, _) in StageButtons)
            StageButton(name).isOn = stage == Global.userInfo.StudyStage;
    }
}
