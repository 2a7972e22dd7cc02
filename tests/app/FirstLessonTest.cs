using Stage;
using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.App;

/// <summary>A new child plays its first lesson: from the home page through all parts and back to the chapter.</summary>
public sealed class FirstLessonTest : ExerciseTest
{
    private const string NewChild = "10000000001";
    private const string Cards = "WorldsManager/WorldsPager/WorldsPage/MapBtnGroup/ScrollViewGroup/ScrollViewWorlds/Viewport/Content";
    private const string Continue = "Part/GameOver/Dialog/Btn_Continue";

    private static string Scene => Engine.Current.Scenes.Active.Name;
    private static string Part => $"{LevelManager.Instance?.Level?.number}";

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void EveryMomentFitsEveryScreen(ScreenShape shape)
    {
        EnterAs(NewChild, shape);
        OpenLesson();
        WaitFor("WorldNameBroadcastUI");
        Wait(1.5);
        Shoot("title");
        WaitFor(() => Scene == "Ducks_Part3_2");
        Wait(1.5);
        Shoot("opening");
        Wait(2.5);
        Shoot("help-1");
        Wait(6);
        Shoot("help-2");
        Wait(3);
        Shoot("finger");
        MyTurn();
        Shoot("turn");
        foreach (var count in new[] { 3, 4, 5 })
        {
            Wake(0, count);
            if (count == 3)
            {
                Answer("5");
                Wait(0.3);
                Shoot("wrong");
                Wait(1);
                Shoot("wrong-2");
            }
            Answer($"{count}");
            Wait(1.5);
            Shoot($"leaves-{count}");
            Answer($"{count - 1}");
            Wait(1.2);
            Shoot($"praise-{count}");
        }
        Wait(1.8);
        for (var i = 0; i < 8; i++)
        {
            Shoot($"end-{i}");
            Wait(0.8);
        }
        WaitFor(Continue);
        Wait(0.5);
        Shoot("continue");
        Tap(Continue);
        WaitFor(() => Scene == "Ducks_CallBackDragComplete");
        Wait(4);
        Shoot("boats-finger");
        MyTurn();
        Shoot("boats");
        foreach (var (piece, hut) in new[] { (0, 2), (1, 0), (2, 4), (3, 1), (4, 3) })
            Carry("CallBackDragComplete/Part_Drag", piece, hut);
        Shoot("boats-done");
        WaitFor(Continue);
        Tap(Continue);
        WaitFor(() => Scene == "Ducks_Summary");
        Wait(2);
        Shoot("summary");
        Tap("Summary/Summary/Btn_Over");
        WaitFor(() => Scene == "MainPage");
        Wait(2);
        Shoot("back");

        void Shoot(string moment) => Photograph($"lesson-{shape}-{++pictures:00}-{moment}");
    }

    private int pictures;

    private void OpenLesson()
    {
        Visit.Hand.AfterFrame = ListenForVoices;
        Scenes.All<SectionCard>()[0].Get<Button>()!.Click();
        WaitFor($"{Cards}/1");
        Wait(0.6);
        Tap($"{Cards}/1");
    }

    private void Wake(int first, int count)
    {
        MyTurn();
        for (var animal = first; animal < first + count; animal++)
            Tap($"Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup/{animal}");
    }
}
