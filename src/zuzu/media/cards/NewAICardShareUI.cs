using Stage;

namespace Zuzu;

/// <summary>The card that praises a little teacher. All that it says of the lesson comes from the server.</summary>
public sealed class NewAICardShareUI : ReportedCard<NewAICardShareUI>
{
    public void InitData(CustomWorld world) => InitData(world.number, User.CurrentClassId);

    public void InitData(int number, int CurrentClassId) =>
        Fetch(ClassType < 1 ? Http.GetAiReport : Http.GetCustomReport, number, CurrentClassId, ClassType != CourseType.OldPackage, Fill);

    /// <inheritdoc cref="NewCardShareUI.OutputRt"/>
    public IEnumerator<Wait> OutputRt(Action<string> call, int xc, int jk, int lx) => Render(call, () =>
    {
        if (ClassType != CourseType.OldPackage && xc != 0)
            ShowCounts(xc, lx);
    });

    private void Fill(JsonData report)
    {
        U.Log(Secrets.Mask(report.ToJson()));
        Text_C.Text = $"小老师{ShowLearner(report)}讲得这么棒！";
        Text_Day.Text = DaysOfStudy;
        Text_storyName.Text = $"今日学习: {report.Text("world_name")}";
        ShowThinking(report);
        if (!int.TryParse(report.Text("score"), out var score) || !int.TryParse(report.Text("score_targer"), out var target))
            return;
        Rate(score, target);
        ShowCardCode(("qrcode", User.UID));
        ShowLessonPicture(report);
    }
}
