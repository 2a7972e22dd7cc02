using Stage;
using Zuzu;

namespace Bench;

/// <summary>The head-to-head race: its frames with long lanes and with ten racers, and those that lay a path.</summary>
internal static class Duel
{
    private const int LanesRow = 8, FinalRow = 11, LastQuestions = 5, FramesAQuestion = 200;

    /// <summary>So long the camera takes to get going.</summary>
    private const int StartFrames = 30;

    private static PKA_Role Child => PKA_Race.Child!;

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow("gallery/Keypad");
        foreach (var figure in Race(app, LanesRow).Concat(Race(app, FinalRow)))
            yield return figure;
    }

    private static IEnumerable<Figure> Race(AppInWindow app, int row)
    {
        Enter(app, row);
        RunTo(app, PKA_GlobalData.list_questions.Count - LastQuestions);
        Frames(app, 120);
        var (atAnswers, running, jolts, late) = (new List<double>(), new List<double>(), new List<double>(), 0);
        for (var left = LastQuestions; left > 0; left--)
        {
            var digits = Child.NowOnePkQuestionInfo.qinfo.list_strAns;
            foreach (var (place, digit) in digits.Index())
            {
                var (key, shown) = (PKA_Race.Hud.NumKeyBoardTrans.Find<Button>(digit)!, Blank(place));
                app.Visit.App.Engine.Post(key.Click);
                atAnswers.Add(app.Frame());
                late += shown() == digit ? 0 : 1;
            }
            running.AddRange(RunOn(app, jolts));
            Child.holdSpeedCount = 0;
        }
        app.Visit.App.Engine.Post(static () => Child.ChangeState(PK_RoleStateType.goSky));
        var atSky = app.Frame();
        var flying = Frames(app, 300);
        var cubes = PK_GlobalData.list_parkourRole.Sum(static role => role.PathIndex);
        var what = Child is PK_Role ? $"{cubes} cubes on lanes" : "ten in the final";
        yield return new($"pk, {what}: 95 of 100 frames below", Most(running), "ms", 8);
        yield return new("  slowest frame with an answer", atAnswers.Max(), "ms", 16);
        yield return new("  the frame that lays a sky path", atSky, "ms", 16);
        yield return new("  in the sky: 95 of 100 frames below", Most(flying), "ms", 8);
        yield return new("  digits not shown in the frame of their key", late, "digits", 0);
        yield return new("  change of the racer's step on the screen, 95 of 100 below", Most(jolts), "px", 1);
    }

    /// <summary>Reads a blank of the child's question, also when the next has been taken.</summary>
    private static Func<string> Blank(int place)
    {
        if (Child is PK_Role onLane && onLane.List_AnsText[place] is var cell)
            return () => cell.Text;
        var child = (PKF_PlayerCtrl)Child;
        var (card, at) = (child.NowCubeItem, child.nowPKFAnsQInfo!.list_emptyIndex[place]);
        return () => $"{card.GetQuestionStr()[at]}";
    }

    public static void Enter(AppInWindow app, int row)
    {
        PKA_GlobalData.QuestionIDOfCsv = row;
        var load = app.Scenes.LoadInBackground(PKA_GameMgr.SceneName);
        while (!load.Done || !PKA_Race.IsPlaying)
            app.Frame();
    }

    /// <summary>All come to a question side by side, with no flight and nothing drawn on the way.</summary>
    private static void RunTo(AppInWindow app, int question)
    {
        var racers = PKA_Race.Racers.ToList();
        while (racers.Exists(role => role.QuestionCount < question || !Waits(role)))
        {
            racers.FindAll(role => Waits(role) && role.QuestionCount < question).ForEach(static role => role.RoleAnsRight());
            Child.holdSpeedCount = 0;
            racers.FindAll(role => role.QuestionCount >= question).ForEach(static role => role.PauseAnsQuestion());
            app.Visit.App.Engine.Frame();
        }
        racers.ForEach(static role => role.ContinueAnsQuestion());

        static bool Waits(PKA_Role role) => role is { RoleState: PK_RoleStateType.idleRun, IsAsking: true };
    }

    /// <summary>The frames up to the next question; notes how the child's step on the screen changes in full run.</summary>
    private static List<double> RunOn(AppInWindow app, List<double> jolts)
    {
        var (times, before, step, run) = (new List<double>(), Child.Object.ScreenAt.X, 0f, 0);
        while (times.Count < FramesAQuestion || Child is not { RoleState: PK_RoleStateType.idleRun, IsAsking: true })
        {
            times.Add(app.Frame());
            var now = Child.Object.ScreenAt.X;
            var hasArrived = Child is PKF_Role finalist && finalist.GetIsCompleteMoveToTar();
            run = Child.RoleState == PK_RoleStateType.run && !hasArrived ? run + 1 : 0;
            if (run > StartFrames)
                jolts.Add(Math.Abs(now - before - step));
            (before, step) = (now, now - before);
        }
        return times;
    }

    private static List<double> Frames(AppInWindow app, int count) => [.. Enumerable.Range(0, count).Select(_ => app.Frame())];

    private static double Most(List<double> values) => values.Order().ElementAt(values.Count * 95 / 100);
}
