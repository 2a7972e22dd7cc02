using Stage;

namespace Zuzu;

/// <content>The cards of chapters, and that of the monster house.</content>
public sealed partial class MainPageUI
{
    /// <summary>The chapters of a course with a timetable.</summary>
    public void CreateSystemCourse(JsonData info)
    {
        foreach (var (index, chapter) in info["zhangjie_info"].Items.Index())
        {
            var lessons = LessonsOf(chapter).ConvertAll(HCDataMgr.GetIndexByWorldId);
            var isOpening = lessons.ConvertAll(HCDataMgr.IsTimeOpen).SkipWhile(static open => !open).Contains(false);
            var card = AddCard(_objSectionItem).Add<SystemSectionItem>();
            card.InitData(chapter, index, isOpening, () =>
            {
                PreferencesFactory.SetBool("IsFirstOpenMian", false);
                OpenChapter(card);
            });
        }
    }

    /// <summary>The chapters of an older package, which lists lessons by their numbers.</summary>
    public void CreateCourse(JsonData info)
    {
        foreach (var (index, chapter) in info["zhangjie_info"].Items.Index())
        {
            var card = AddCard(_objSectionItem).Add<SectionItem>();
            card.InitData(chapter, index, () => OpenChapter(card));
        }
    }

    /// <summary>The card that leads to the monster house, for a course that has nothing but challenges.</summary>
    public void InitGSWSection(JsonData info)
    {
        var card = AddCard(_objSectionItem);
        card.Find<Label>("Text_Name")!.Text = info.Text("name");
        card.Find<Label>("Text_Title")!.Text = "怪兽屋";
        card.Find("ImageMask/RawImage1")!.Visible = true;
        card.Find("Image_DecBtn")!.Visible = false;
        var challenges = info.Text("gsw_order").Split(',');
        var learned = challenges.Count(static lesson => lesson != "" && HCDataMgr.IsStudy(lesson));
        card.Find<Label>("Text_Count")!.Text = SectionCard.LearnedText(challenges.Length, learned);
        card.Get<Button>()!.Clicked.Add(() => Visit("MonsterHouse", "怪兽屋"));
    }

    private void OpenChapter(SectionCard card)
    {
        card.fingerGuide.Visible = false;
        ShowChapter(card.zhangjieinfo!);
    }

    /// <summary>Shows the lessons of a chapter.</summary>
    private void ShowChapter(JsonData chapter)
    {
        HideVoices(guideaudio1, guideaudio2, guideaudio3, guideaudio4);
        HCDataMgr.IsSunflower(HCDataMgr.curr_lessons_info!.Text("package_name"));
        HCDataMgr.SetCurrZhangJieInfo(chapter);
        WorldsPager.simpleShow(Object.Parent);
    }

    private static List<int> LessonsOf(JsonData chapter) => chapter.Numbers("worldids");
}
