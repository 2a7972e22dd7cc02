/*
 * Plays the first lesson through the real screens, with a child who enters, opens the chapter and
 * taps the lesson's card. The lesson has two played scenes, one where ducklings are counted and
 * one where boats are carried to huts, and then a summary. One test goes the whole way and
 * photographs it in three screen shapes, one checks which answers are recorded as mistakes, and
 * one leaves the lesson half done and returns to it. The private helpers hold the solutions of
 * both scenes, and they depend on the order in which the scenes come.
 */
using Stage;
using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.App;

/// <summary>A new child plays its first lesson: from the home page through all parts and back.</summary>
public sealed class FirstLessonTest : ExerciseTest
{
    private const string NewChild = "10000000001";
    private const string Card = "WorldsManager/WorldsPager/WorldsPage/MapBtnGroup/ScrollViewGroup/ScrollViewWorlds/Viewport/Content/1";
    private const string Continue = "Part/GameOver/Dialog/Btn_Continue";
    /// <summary>
    /// These are scene names for Arrive, while the constants around them are object paths for Tap
    /// and WaitFor. The two kinds can't be exchanged.
    /// </summary>
    private const string Wake = "Ducks_Part3_2", Boats = "Ducks_CallBackDragComplete", Summary = "Ducks_Summary";
    private const string Ducks = "Canvas_Part3_2/TapBtnPanel/Tap/ToggleGroup", Board = "CallBackDragComplete/Part_Drag";

    private string album = "";
    /// <summary>
    /// Numbers the pictures within one run. xUnit creates a new instance for each case, so each
    /// screen shape starts again from 1.
    /// </summary>
    private int pictures;

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void ALessonIsSolvedWithoutAMistake(ScreenShape shape)
    {
        // Has to be set before the first Shoot, because it begins the name of each picture and
        // keeps the three shapes apart.
        album = $"first-lesson-{shape}";
        EnterAs(NewChild, shape);
        OpenLesson();
        WaitFor("WorldNameBroadcastUI");
        Shoot("title", after: 1.5);
        Arrive(Wake);
        SkipStory();
        Shoot("buttons", after: 1.5);
        Shoot("story", after: 10);
        Shoot("finger", after: 1.5);
        // The three rounds must come in this order with 3, 4 and 5 ducklings. Each gives two right
        // answers, so the list of mistakes is still empty after them.
        Count(3);
        Count(4);
        Count(5);
        Shoot("praise", after: 1.2);
        Shoot("energy", after: 3);
        Shoot("stamp", after: 3);
        Shoot("stars", after: 1.5);
        Assert.Empty(Mistakes);
        GoOn(Boats);
        Assert.True(GameManager.Instance!.BackGroundAudioSource!.IsPlaying);
        Shoot("boats", after: 3);
        BringHome();
        WaitFor(Continue);
        Tap(Continue);
        Shoot("end", after: 2.5);
        Tap("NewOverUI/Button (1)");
        Arrive(Summary);
        Shoot("summary", after: 2);
        CloseSummary();
        Shoot("next", after: 1);
        Tap("OverPanelUI/GoOn");
        Arrive("MainPage");
        OpenChapter();
        Assert.True(Sees($"{Card}/AlreadyPlay"));
        Shoot("back", after: 1);
    }

    /// <summary>Too few ducklings and an empty answer are no mistakes; a wrong number is one, however often it is submitted.</summary>
    [Fact]
    public void EveryMistakeIsWrittenDownOnce()
    {
        EnterAs(NewChild);
        OpenLesson();
        Arrive(Wake);
        // The first round needs three ducklings, numbered from 0. Only 0 and 1 are awake here, so
        // the 7 leaves no record; the tap on number 2 below completes the group.
        WakeUp(2);
        Answer("7");
        Wait(1);
        Tap($"{Ducks}/2");
        Tap("UIMenuControl/NumKeyboard/7");
        for (var impatience = 0; impatience < 10; impatience++)
            TapAt(Hud.Btn_Submit.Object.ScreenAt);
        Photograph("exercise-wrong");
        Answer("");
        // The 8 is the second recorded mistake after the 7 that was submitted ten times. The 3
        // then ends question 101_3_1 and the 2 ends 101_3_2, which is why the records stop at the
        // start of 101_3_3.
        foreach (var answer in new[] { "8", "3", "2" })
            Answer(answer);
        Wait(1);
        const string wrong = "第0题填写式子错误";
        Assert.Equal(
            [
                (AnswersType.start, "101_3_1"), (AnswersType.error, wrong), (AnswersType.error, wrong), (AnswersType.end, "101_3_1"),
                (AnswersType.start, "101_3_2"), (AnswersType.end, "101_3_2"),
                (AnswersType.start, "101_3_3"),
            ], Records);

        Count(4);
        Count(5);
        GoOn(Boats);
        // Boat 0 belongs to hut 2, so hut 0 is a wrong place and gives the one expected mistake.
        // BringHome afterwards still finishes the scene with this boat.
        Carry(Board, 0, 0);
        Assert.Equal(["题目：0"], Mistakes);
        BringHome();
        WaitFor(Continue);
    }

    [Fact]
    public void ALessonGoesOnWithThePartThatTheChildLeft()
    {
        EnterAs(NewChild);
        OpenLesson();
        Arrive(Wake);
        MyTurn();
        // Ends the first part as won without solving it, since only the place of return matters
        // here.
        LevelManager.Instance!.GameOver(true, 0);
        GoOn(Boats);
        Carry(Board, 0, 2);

        // A minute without input brings the clock's scale to 0, and a key press sets it back to 1.
        Wait(60);
        Assert.Equal(0, Visit.App.Engine.Clock.Scale);
        Photograph("exercise-waits");
        Visit.Hand.Press(Key.Escape);
        Wait(0.1);
        Assert.Equal(1, Visit.App.Engine.Clock.Scale);

        foreach (var minimised in new[] { true, false })
            Visit.App.Engine.Tell(component => component.OnPause(minimised));
        // Only the last two records are compared, because playing has written others before.
        // Minimising gives the first of the pair, coming back the second.
        Assert.Equal([(AnswersType.endTolearn, ""), (AnswersType.startTolearn, "")], Records.TakeLast(2));

        Tap("UIMenuControl/Btn_Back");
        Wait(0.5);
        Photograph("exercise-leave");
        Tap("UIMenuControl/BackPanel/Image/Btn_Ok");
        Arrive("MainPage");
        WaitFor(Card);
        Wait(1);
        Tap(Card);
        // The same card now leads to the boats and not to the ducklings, although one boat had
        // already been carried.
        Arrive(Boats);
    }

    private void OpenLesson()
    {
        OpenChapter();
        Tap(Card);
    }

    private void OpenChapter()
    {
        WaitFor(() => Scenes.All<SectionCard>().Count > 0);
        Scenes.All<SectionCard>()[0].Get<Button>()!.Click();
        WaitFor(Card);
        Wait(0.6);
    }

    /// <summary>So many ducklings are woken and counted, and again when one has left.</summary>
    private void Count(int ducklings)
    {
        // Count(3) wakes ducklings 0, 1 and 2, then answers 3 and, for the question after one has
        // left, 2.
        WakeUp(ducklings);
        Answer($"{ducklings}");
        Answer($"{ducklings - 1}");
    }

    private void WakeUp(int count)
    {
        MyTurn();
        for (var duck = 0; duck < count; duck++)
            Tap($"{Ducks}/{duck}");
    }

    private void BringHome()
    {
        // Index() gives the position as the boat and the value as the hut: 0 to 2, 1 to 0, 2 to 4,
        // 3 to 1 and 4 to 3.
        foreach (var (boat, hut) in new[] { 2, 0, 4, 1, 3 }.Index())
            Carry(Board, boat, hut);
    }

    private void GoOn(string scene)
    {
        WaitFor(Continue);
        Tap(Continue);
        Arrive(scene);
    }

    private void Shoot(string moment, double after)
    {
        // The wait comes first, so that the moment is reached before the picture is taken. The
        // counter rises before it is written, which makes the first name
        // first-lesson-Wide-01-title.
        Wait(after);
        Photograph($"{album}-{++pictures:00}-{moment}");
    }
}
