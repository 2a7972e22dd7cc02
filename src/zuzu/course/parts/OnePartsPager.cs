using Stage;

namespace Zuzu;

/// <summary>The page of one lesson, with its four parts: learn it, explain it, read its report, practise in the book.</summary>
public sealed partial class OnePartsPager : SingleFrameworkWithTemplate<OnePartsPager>
{
    [Child("top/Text_Title")] private Label _text_Title = null!;
    [Child("top/Text_Title2")] private Label _text_Title2 = null!;
    [Child("top/Btn_BackWorlds")] private Button _btn_BackWorlds = null!;
    [Child("content")] private SceneObject _tfm_content = null!;

    public CustomWorldData customWorldData;

    private CustomWorld select_world = null!;

    /// <summary>The lesson of the page.</summary>
    public CustomWorld Select_world => select_world;

    /// <summary>A lesson of the free course: what the child makes in it stays on the device.</summary>
    public bool IsFreelessons => Course.curr_class_type == CourseType.Free || DataManager.Instance.curr_world_IsFree;

    public bool IsNewAIClass => Course.IsNewClass();

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    /// <summary>The energy and the titles of the lesson.</summary>
    public record struct CustomWorldData(float LevelAllScore, float LevelNowScore, string StoryName, string LevelTitle);

    public override void Init()
    {
        select_world = (CustomWorld)GameManager.Instance!.Worlds.Selected!;
        if (AI_State == Part_State.Open && select_world.WorldIsRealComplete())
            AI_State = Part_State.Finish;
        if (AI_State == Part_State.Open)
            Book_State = Teacher_State = Part_State.Close;
        customWorldData = Describe(select_world);
        customFunction = IsNewAIClass
            ? new(SetLevelEnergy__NewAI, InitEnergy1_tip_NewAI)
            : new(SetLevelEnergy_Normal, InitEnergy1_tip_Normal);
        BindingEvent();
        ReadRecords();
        FreeCourse.CountPage(select_world.number);
        SetContentItemUI();
        customFunction.SetLevelEnergy();
        (_text_Title.Text, _text_Title2.Text) = (customWorldData.StoryName, customWorldData.LevelTitle);
        customFunction.InitEnergy1_tip();
        if (DataManager.Instance.GetWordByKey("is_show_goodteacher") == "0")
            Btn_GoodTeacher.Object.Scale = new(0);
        isGuideOwed = Global.IsFastOpenTea;
        if (!isGuideOwed)
            Guide();
    }

    /// <summary>Shows the four parts as they are now.</summary>
    public void SetContentItemUI()
    {
        var states = new[] { AI_State, Teacher_State, Report_State, Book_State };
        foreach (var (card, state) in _tfm_content.Children.Zip(states))
            Show(card, state);
        if (Book_State == Part_State.Open)
            PlayIcon(_tfm_content.Children[3], isDone: Teacher_State != Part_State.Finish || Report_State != Part_State.Finish);
    }

    private static void Show(SceneObject card, Part_State state)
    {
        card.Children[2].Children[(int)state].Visible = true;
        if (state == Part_State.Close)
            return;
        card.Children[0].Visible = false;
        card.Children[1].Visible = true;
        PlayIcon(card, isDone: state == Part_State.Finish);
    }

    /// <summary>The clips are named after the card: icon-2, and icon-22 for a part that is done.</summary>
    private static void PlayIcon(SceneObject card, bool isDone)
    {
        var clip = $"icon-{card.Name}{(isDone ? card.Name : "")}";
        card.Find("highlight/icon")!.Children[0].Get<Puppet>()!.Play(clip).Queue(clip, loop: true);
    }

    private static CustomWorldData Describe(CustomWorld lesson)
    {
        var (all, now) = LessonPage.Energy(lesson, ofChallenges: LessonPage.IsChallenge);
        return LessonPage.IsChallenge
            ? new(all, now, LessonPage.ChallengeTitle, "")
            : new(all, now, lesson.storyname, $"第{lesson.number}节  {lesson.name}");
    }

    private void BindingEvent()
    {
        _btn_BackWorlds.Clicked.Add(Button_Btn_BackWorlds_onClick);
        foreach (var (i, card) in _tfm_content.Children.Index())
            EventTriggerListener.Get(card).onDown = _ => OnClick_item(i);
        Btn_Exchange.Clicked.Add(OpenExchange);
        Btn_Exchange.Object.Visible = MainManager.Instance.isUpdateOver;
        EventTriggerListener.Get(_tfm_LevelEnergy_1).onDown = _ => Energy_1_onClick();
        EventTriggerListener.Get(_obj_energy1_tip).onDown = _ => Tip1_onClick();
        Btn_GoodTeacher.Clicked.Add(OpenExplanations);
        Btn_Teacher.Clicked.Add(Btn_teacher_onClick);
    }
}
