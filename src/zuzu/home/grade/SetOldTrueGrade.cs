using Stage;

namespace Zuzu;

/// <summary>Asks a child that has been here for long for its grade again; it may leave that open.</summary>
public sealed class SetOldTrueGrade() : GradeDialog("ask-again")
{
    [Child("ButtonClose")] private Button close = null!;

    public void StartUI()
    {
        Begin();
        close.Clicked.Add(() =>
        {
            HomeNotice.End(HomeNotice.Grade);
            Object.Remove();
        });
    }

    protected override void Store()
    {
        // the highest grade goes on with the course of the one below it
        string[] grades = ["中班", "大班", "一年级", "二年级", "三年级"];
        var grade = grades[Math.Min(intstage + 1, 3)];
        Store(grade, intstage <= 0 ? "幼升小" : grade, grades[intstage + 1]);
        HomeNotice.End(HomeNotice.Grade);
    }
}
