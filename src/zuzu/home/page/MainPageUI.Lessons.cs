using Stage;

namespace Zuzu;

/// <content>Lessons on the home page itself: the free course, and the first chapter of a trial class.</content>
public sealed partial class MainPageUI
{
    [Child("customWorldButtonDown")] private SceneObject customWorldButtonDown = null!;
    [Child("objUnLocked")] private SceneObject objUnLocked = null!;
    [Child("objUnOpened")] private SceneObject objUnOpened = null!;

    /// <param name="worldids">The lessons of the free course; a trial class shows its first chapter instead.</param>
    public void InitWorldUI(List<int> worldids)
    {
        var isFree = HCDataMgr.curr_class_type == CourseType.Free;
        if (!isFree)
            worldids = LessonsOf(HCDataMgr.curr_lessons_info!["zhangjie_info"][0]);
        foreach (var (index, world) in worldids.Index())
        {
            if (DataManager.Instance.GetworlddataById(world) is not { } lesson)
                continue;
            var number = isFree ? index + 1 : HCDataMgr.GetClassIndex(world);
            if (index == 0)
                WorldDataTool.SetWorldIsU(number, true);
            var card = AddCard(customWorldButtonDown).Need<WorldButtonItem>();
            card.Init();
            card.SetItemData(lesson, index, number, isFree: false);
            card.Get<Button>()!.Clicked.Set(() => Open(card));
            if (isFree)
                MarkFree(card);
            else if (card.isZJCP)
                card.Find("UnWatch")!.Visible = card.Access == LessonAccess.Open && !WorldDataTool.WorldIsWatch(world, number);
        }
        if (HCDataMgr.curr_class_type != CourseType.OldPackage)
            AddSpacer();
    }

    /// <summary>Opens a lesson, or says what comes first.</summary>
    private void Open(WorldButtonItem card)
    {
        var isFree = card.curr_class_type == CourseType.Free;
        switch (card.Access)
        {
            case LessonAccess.Open when isFree:
                OpenFree(card);
                break;
            case LessonAccess.Open when card.isZJCP:
                card.Open(isLearned: false, DataManager.OpensParts);
                break;
            case LessonAccess.Open:
                card.StartLesson(WorldDataTool.WorldIsrealComplete(card.worldId, card.worldnum));
                break;
            case LessonAccess.NoPlan:
                ShowTeacherTip();
                break;
            case LessonAccess.AfterSignUp:
                ShowRegisterTip(card);
                break;
            case LessonAccess.AfterAnother:
                Refuse(isFree ? "先学完前面的学习内容才能解锁本节内容哦！" : card.isZJCP ? "体验内容还没有学完" : "先学完前面的内容才能解锁本节哦！", objUnLocked);
                break;
            default:
                Refuse(card.isZJCP ? "章节测评还未开放" : "该内容暂未开放", objUnOpened);
                break;
        }
    }

    /// <summary>Writes and says why a lesson stays closed.</summary>
    private void Refuse(string message, SceneObject voice)
    {
        HideVoices(objUnLocked, objUnOpened);
        voice.Visible = true;
        ShowTip.Instance.ShowMessageDelayHide(message);
    }

    /// <summary>Before the lessons open, parents talk to the teacher.</summary>
    private void ShowTeacherTip()
    {
        var tip = Library.Template("Tips/WorldTip4").Copy(Object);
        var teacher = Teacher;
        tip.Find<Label>("Text_T2")!.Text = ThinkingOfPlan;
        tip.Find<Label>("Wechat_Name")!.Text = teacher.Text("teacher_name");
        tip.Find<Label>("Wechat_Name1")!.Text = TeacherContact.Line(teacher.Text("wechat"));
        TeacherContact.Offer(tip.Find<Button>("Button")!, teacher.Text("wechat"));
        tip.Find<Button>("Button")!.Clicked.Add(tip.Remove);
        tip.Find<Button>("ButtonClose")!.Clicked.Add(tip.Remove);
    }

    private static void MarkFree(WorldButtonItem card)
    {
        card.Find("Image_TYK")!.Visible = true;
        card.Find("Image_Login")!.Visible = card.Access == LessonAccess.AfterSignUp;
        if (IsFirstFree(card))
            card.Find("fingerGuide")!.Visible =
                !PreferencesFactory.GetBool("needGuideFreeClass", true) && !WorldDataTool.WorldIsWatch(card.worldId, card.worldnum);
    }

    private static bool IsFirstFree(WorldButtonItem card) => card.worldnum == 1 && Global.userInfo.CurrentClassId == FreeCourse.Id;

    private static void OpenFree(WorldButtonItem card)
    {
        if (IsFirstFree(card))
        {
            PreferencesFactory.SetBool("is_click_50", false);
            PreferencesFactory.SetInt("GuideClickTY", 1); // in other courses the page of the chapter notes it
            card.Find("fingerGuide")!.Visible = false;
        }
        if (!card.StartLesson(isLearned: false))
            return;
        GameManager.LoadSceneWithTransitions("MainParts");
        Global.needWorldNameBroadcast = false; // the list of parts has no title to announce
        PreferencesFactory.SetBool("isNewBtn_Tea", true);
    }

    private void ShowRegisterTip(WorldButtonItem card)
    {
        var tip = Library.Template("Tips/RegisterTip").Copy(Object);
        tip.Find<Picture>("Image_Mask/RawImage")!.Art = card.DisplayImage!.Art;
        tip.Find<Label>("Text_StoryName")!.Text = card.curr_worlddata!.worldData.Text("name");
        tip.Find<Button>("Button_Close")!.Clicked.Add(tip.Remove);
        tip.Find<Button>("Button_Login")!.Clicked.Add(() =>
        {
            tip.Remove();
            LogIn();
        });
    }
}
