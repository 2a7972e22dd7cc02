using Stage;

namespace Zuzu;

/// <summary>
/// Lets the gallery open the pages behind a lesson without learning it first, and run what none of their buttons does.
/// </summary>
public sealed class CompanionSamples : Component
{
    private static OnePartsPager Lesson => OnePartsPager.Inst!;

    public void Teacher() => Open(null, null);

    public void Report() => Open(static () => Lesson.Open_item_3(), null);

    public void Homework() => Open(static () => Lesson.Open_item_4(), null);

    public void Praise() => Open(null, static () => ImTeacherPager.Instance.PlayAudio());

    public void ReportEnergy() => Open(static () => Lesson.Open_item_3(), static () => ReportPager.Instance.AddEnergy());

    public void Counselor() => Open(static () => Lesson.Open_item_4(), ShowHelpCard);

    public void SecondVoice() => Open(static () => Lesson.Open_item_4(), static () => LearnBookPager.Instance.PlayTeacherVoice());

    /// <summary>Only a child with a free course gets the card. One without borrows a course for the moment.</summary>
    private static void ShowHelpCard()
    {
        var courses = HomeCourseDataManger.Instance;
        var own = courses.free_course;
        courses.free_course ??= courses.course_info;
        LearnBookPager.Instance.ShowItems();
        courses.free_course = own;
    }

    private static void Open(Action? page, Action? then) => Engine.Start(Visit(page, then), Nimbo_WebRequest.Instance);

    /// <summary>The way leads over the little teacher, which the lesson's page opens whatever its state.</summary>
    private static IEnumerator<Wait> Visit(Action? page, Action? then)
    {
        yield return Wait.For(Engine.Start(CardSamples.EnterFirstLesson("MainParts"), Nimbo_WebRequest.Instance));
        Global.IsFastOpenTea = true;
        yield return Wait.Until(ImTeacherPager.isSimpleShow);
        if (page != null)
        {
            ImTeacherPager.Instance.hide();
            page();
        }
        if (then == null)
            yield break;
        yield return Wait.Seconds(1);
        ImTeacherPager.Inst?.StopAudio();
        LearnBookPager.Inst?.StopAudio();
        then();
    }
}
