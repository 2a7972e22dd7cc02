using Stage;

namespace Zuzu;

/// <summary>The card of a lesson, with its points.</summary>
public sealed class NewCardShareUI : ReportedCard<NewCardShareUI>
{
    [Child("Counts/Points/Text_Count2")] private Label Text_Count2 = null!;
    [Child("RawImage_QR1")] private Picture courseCode = null!;

    public CustomWorld? selected { get; private set; }

    /// <summary>The lesson belongs to a class whose lessons have a page of four parts.</summary>
    private static bool HasLessonPage => HomeCourseDataManger.Instance.HasCompanions;

    public void InitData(CustomWorld world)
    {
        selected = world;
        var isAI = ClassType < 0 && HasLessonPage;
        Fetch(isAI ? Http.GetAiReport : Http.GetCustomReport, world.number, User.CurrentClassId, HasLessonPage,
            isAI ? FillAIForm : FillReportForm);
    }

    /// <inheritdoc cref="SharePicture{T}.Render"/>
    /// <param name="xc">Lessons studied.</param>
    /// <param name="jk">Recordings; they are not shown.</param>
    /// <param name="lx">Exercises done.</param>
    public IEnumerator<Wait> OutputRt(Action<string> call, int xc, int jk, int lx) => Render(call, () =>
    {
        if (HasLessonPage)
            ShowCounts(xc, lx);
    });

    /// <summary>The same with the counts of the report, for a caller that has none of its own.</summary>
    public IEnumerator<Wait> OutputRt(Action<string> call) => Render(call);

    private void FillReportForm(JsonData report)
    {
        Fill(report);
        ShowAbilities(report.Text("siwei").Split(','));
        Offer(ClassType == CourseType.Free || !HasLessonPage ? CourseCode() : null);
        Text_point.Text = "";
        LoadMainPicture(report.Text("prefix"), report.Get("card")?.Text("cardcontentimage") ?? "");
    }

    private void FillAIForm(JsonData report)
    {
        Fill(report);
        ShowThinking(report);
        Offer(ClassType is CourseType.OldPackage or CourseType.Free ? CourseCode("isTrial=1&app=" + WebAddress.AppCode) : null);
        ShowLessonPicture(report);
    }

    private void Fill(JsonData report)
    {
        Text_Day.Text = $"{ShowLearner(report)}累计学习{Global.GetUserCreateDays()}天";
        Text_storyName.Text = $"今日学习: {selected!.name}";
        Text_Count2.Text = $"{selected.LevelScoreCountTotal()}";
        Rate(selected);
        ShowCardCode();
    }

    /// <summary>Without a second code a few words stand in its place.</summary>
    private void Offer(Art? code)
    {
        courseCode.Art = code;
        courseCode.Object.Visible = code != null;
        Text_C.Object.Visible = code == null;
    }
}
