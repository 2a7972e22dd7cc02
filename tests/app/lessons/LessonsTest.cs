using Stage;
using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.App;

/// <summary>Plays whole lessons.</summary>
public abstract class LessonsTest : ExerciseTest
{
    private const string Continue = "Part/GameOver/Dialog/Btn_Continue";

    /// <summary>Comes home with nothing but what the program brings: all else that a lesson shows has to come with it.</summary>
    protected void EnterAsShipped(string phone)
    {
        Open();
        Engine.Library.OnMiss += missing => Errors.Add(new FileNotFoundException(missing));
        Become(phone);
        ComeHome();
    }

    /// <summary>Waits for a part, solves it, and leaves its settlement if it has one.</summary>
    protected void SolvePart(string scene)
    {
        Arrive(scene);
        Solve();
        WaitFor(() => Scenes.Active.Name != scene || Sees(Continue) || IsAtTheEnd);
        if (Sees(Continue))
            Tap(Continue);
    }

    /// <summary>Solves the parts of the lesson that has begun without a mistake, and leaves its summary.</summary>
    protected void SolveLesson()
    {
        SolveUpToSummary();
        LeaveSummary();
    }

    protected void SolveUpToSummary()
    {
        while (GameManager.Instance!.Levels.Selected is CustomLevel { belongToScollViewIndex: not BelongToScollView.Summary } part)
        {
            Arrive(part.firstscenename);
            Solve();
            Assert.All(MistakesWithValues, static written => Assert.Equal(("错误次数：", "0"), written));
            WaitFor(() => Scenes.Active.Name != part.firstscenename || Sees(Continue));
            var isLast = GameManager.Instance.Levels.GetNextItem(part) is CustomLevel { belongToScollViewIndex: BelongToScollView.Summary };
            if (Sees(Continue))
                Tap(Continue);
            if (isLast)
                PassEndScreen();
        }
        WaitFor(() => Scenes.First<SummaryPage>() != null || Scenes.First<CardControl>() != null);
        if (Scenes.First<CardControl>()?.Object.All<Button>()[0] is { } card)
        {
            WaitFor(() => card.Interactable);
            Tap($"{card.Object}");
        }
    }

    /// <summary>Fetches a lesson of the open chapter, and begins it.</summary>
    protected void EnterLesson(int lesson)
    {
        Wait(1);
        if (Sees($"{Cards}/{lesson}/DownLoadBtn"))
            Tap($"{Cards}/{lesson}/DownLoadBtn");
        WaitFor($"{Cards}/{lesson}/DelDownLoad");
        Tap($"{Cards}/{lesson}");
        WaitFor(static () => LevelManager.Instance is { IsLevelRunning: true });
    }
}
