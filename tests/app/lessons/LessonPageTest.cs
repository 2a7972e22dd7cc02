/*
 * Covers what a lesson's card opens once there is something to choose: the page with four tasks,
 * or the plain list of parts, depending on the child who enters. Tests reach a page by tapping
 * through the home page and a chapter, or load the scene MainParts again to have it built anew.
 * Parts are not played here; Solve waits for a part and declares it won. The page's state is then
 * read back as short texts, the four card states and the energy, and compared with what the
 * school's server holds or is made to answer.
 */
using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The pages of one lesson: its four tasks, and the lists of its parts.</summary>
public sealed class LessonPageTest : SampleChildTest
{
    private const string NewChild = "10000000001", ChildWithPlan = "10000000003", ChildWithoutPlan = "10000000004";
    private const string ChildWithOldPackage = "10000000005", ChildInFreeCourse = "10000000006";
    /// <summary>
    /// The children with a plan or in the free course get the first page. The one without a plan
    /// and the one with an old package get the second.
    /// </summary>
    private const string Tasks = "OnePartsPager", PlainPage = "PartsPager(Clone)";
    private const string ShareEnergy = "/api/member/share_energy/";

    private static OnePartsPager Lesson => OnePartsPager.Inst!;
    /// <summary>
    /// The control's list can hold buttons that aren't showing. They are left out, so an index here
    /// counts visible parts from 0.
    /// </summary>
    private static List<LevelButton> Parts => MainPartsControl.Instance.list_levelButton.FindAll(static part => part.Object.Showing);
    /// <summary>
    /// The slash in a result such as 12/52 comes from the page's own texts; nothing is added
    /// between them.
    /// </summary>
    private string Energy => Read($"{Tasks}/top/LevelEnergy_1/Now") + Read($"{Tasks}/top/LevelEnergy_1/All");

    /// <summary>The uppermost mark on each of the four cards.</summary>
    private string States => string.Join(' ', Scenes.FindPath($"{Tasks}/content")!.Children
        .Select(static card => (Part_State)card.Find("state")!.Children.Last(static mark => mark.Visible).SiblingIndex));

    /// <summary>The names of the page's lines and of the app's that are being said.</summary>
    private string[] Voices => [.. new[] { Get<SoundSource>(Tasks), AudioManager.Instance.UIAudioSource }
        .Where(static source => source.IsPlaying).Select(static source => Path.GetFileName(source.Clip!.Name))];

    /// <summary>Nothing is prepared but the taps: the first lesson opens the second, which has to be fetched.</summary>
    [Fact]
    public void ANewChildGoesFromItsFirstLessonToTheNext()
    {
        EnterAs(NewChild);
        OpenChapter(0);
        Assert.True(Sees($"{Cards}/2/Lock"));
        // An unfinished lesson goes straight into its next part, without the page of tasks.
        Tap($"{Cards}/1");
        Solve(101);
        Solve(102);
        EndLesson();

        Assert.Equal((true, false), (Sees($"{Cards}/1/AlreadyPlay"), Sees($"{Cards}/2/Lock")));
        Tap($"{Cards}/2/DownLoadBtn");
        WaitFor($"{Cards}/2/DelDownLoad");
        Tap($"{Cards}/2");
        AwaitPart(201);
    }

    /// <summary>A part that the child was led to is open in the list, also when the one before was not left by its button.</summary>
    [Fact]
    public void AFinishedLessonListsItsPartsToBePlayedAgain()
    {
        EnterAs(NewChild);
        OpenChapter(0);
        Tap($"{Cards}/1");
        // The part is won but its continue button is left untouched before the restart. The card
        // must still lead on to part 102.
        Solve(101, goOn: false);
        StartAgain();
        ComeHome();
        OpenChapter(0);
        Tap($"{Cards}/1");
        Solve(102);
        EndLesson();

        Tap($"{Cards}/1");
        WaitFor($"{Tasks}/Friend");
        // Each word is the state of one card, found by taking the last visible mark and reading
        // its position among its siblings as a Part_State.
        Assert.Equal(("Finish Open Close Open", "12/52"), (States, Energy));
        Tap($"{Tasks}/content/1");
        Wait(0.1);
        var stars = Parts[0].Find("StarsWon")!;
        // A tenth of a second after opening, the stars must still be growing; two seconds later
        // they have their full size.
        Assert.True(stars.Scale.X < 1, "stars that are new grow");
        Wait(2);
        Assert.Equal(1, stars.Scale.X);
        Assert.All(Parts, static part => Assert.Equal((false, true), (part.Find("Lock")!.Visible, part.Find("StarsWon")!.Visible)));
        Tap("AIClassPager/Btn_BackWorlds");
        Wait(0.6);
        Tap($"{Tasks}/content/1");
        Wait(0.6);
        Parts[1].Get<Button>()!.Click();
        AwaitPart(102);

        Tap("UIMenuControl/Btn_Back");
        Wait(0.5);
        Tap("UIMenuControl/BackPanel/Image/Btn_Ok");
        // Leaving a part that is played again leads to the page of tasks and not to the home page.
        WaitFor($"{Tasks}/Friend");
        Tap($"{Tasks}/top/Btn_BackWorlds");
        WaitFor($"{Cards}/1/AlreadyPlay");
    }

    /// <summary>On a new computer, or after an update.</summary>
    [Fact]
    public void APartOfALearnedLessonThatIsNotHereIsFetchedOnTheWay()
    {
        EnterAs("10000000007");
        WaitFor(() => NoticesAreOver);
        Learn(701, 1, 2);
        Scenes.Load("MainPage");
        Wait(1);
        OpenChapter(0);
        // Both marks together are the point of the test: the school knows the lesson as learned,
        // while its files are missing on this device.
        Assert.True(Sees($"{Cards}/2/AlreadyPlay") && Sees($"{Cards}/2/DownLoadBtn"));
        Tap($"{Cards}/2");
        WaitFor($"{Tasks}/ITShare");
        Tap($"{Tasks}/content/1");
        Wait(1);
        // Read before the click, because the list and its buttons go away with the page.
        var part = ((CustomLevel)Parts[0].GameItem!).firstscenename;
        Parts[0].Get<Button>()!.Click();
        WaitFor(() => Scenes.Active.Name == part);
    }

    [Fact]
    public void TheMascotShowsThePageOnceAndNothingCanBePressedMeanwhile()
    {
        EnterAs(ChildWithPlan);
        OpenChapter(0);
        Tap($"{Cards}/1");
        WaitFor($"{Tasks}/zuzu");
        Wait(2);
        Photograph("lesson-guide");
        // These taps fall into the mascot's tour and must do nothing: the page stays and no tip
        // opens. The share button appears only when the tour is over.
        foreach (var path in new[] { "content/1", "top/Btn_BackWorlds", "top/LevelEnergy_1" })
            Tap($"{Tasks}/{path}");
        Assert.Equal((true, false, false), (Sees(Tasks), Sees($"{Tasks}/top/tip1"), Sees($"{Tasks}/ITShare")));
        WaitFor($"{Tasks}/ITShare");

        // On the second visit the tour is gone, so the tip can be opened after 0.6 seconds. It is
        // still there 4 seconds later and has closed by itself after 5.5.
        Scenes.Load("MainParts");
        Wait(0.6);
        Tap($"{Tasks}/top/LevelEnergy_1");
        Wait(4);
        Photograph("lesson-energy");
        Assert.Equal("1. 完成AI互动学的学习,最高可获得12能量;", Read($"{Tasks}/top/tip1/Paper/txt_1"));
        Assert.True(Sees($"{Tasks}/top/tip1"));
        Wait(1.5);
        Assert.False(Sees($"{Tasks}/top/tip1"));
    }

    /// <summary>The greeting is still being said when a quick child taps.</summary>
    [Fact]
    public void TheTasksWaitForTheFirstOneAndSaySoWithOneVoice()
    {
        EnterAs(ChildInFreeCourse);
        // Set before the page opens. The test of the mascot, which needs the tour, leaves this key
        // unset.
        PreferencesFactory.SetInt("v3.f.op", 1);
        Scenes.First<WorldButtonItem>()!.Get<Button>()!.Click();
        WaitFor(Tasks);
        Wait(0.6);
        Photograph("lesson-new");
        Assert.Equal(("Open Close Close Close", "0/92"), (States, Energy));

        Tap($"{Tasks}/content/4");
        Assert.Equal("请先完成AI互动学的学习", Tip);
        // Voices reads both the page's source and the app's, so a greeting that went on beside the
        // hint would give two entries.
        Assert.Equal(["clips.1"], Voices);
        Tap($"{Tasks}/top/Btn_Exchange");
        Tap("ExChangeUI/Image_Tip/Paper/Btn_Know");
        // The greeting is muted and not stopped while the exchange screen is open, and can be
        // heard again after the way back.
        Assert.True(Get<SoundSource>(Tasks).Mute);
        Tap("ExChangeUI/Canvas/Btn_Back");
        Assert.False(Get<SoundSource>(Tasks).Mute);

        Tap($"{Tasks}/content/1");
        AwaitPart(101);
    }

    /// <summary>A gift that it can have is named once for each lesson, sharing until it is done.</summary>
    [Fact]
    public void AChildHearsWhatToDoBeforeAnyHint()
    {
        const string task = "voice/MainPageUI/choose-task", gift = "voice/OnePartsPager/clips.3", share = "voice/OnePartsPager/clips.4";
        ComeToFinishedLesson();
        // With 30 more energy the child can have a gift. The first visit names it, the second goes
        // from the task straight to sharing.
        School.Store.Whole(() => School.Area<global::School.Areas.Energy>().Earn(Global.userInfo.UID, "test", 30));
        foreach (var lines in new[] { $"{task} {gift} {share}", $"{task} {share}" })
        {
            Scenes.Load("MainParts");
            Assert.Equal(lines, Listen(13));
        }
    }

    /// <summary>
    /// The values are pieces of JSON, hence the quotes inside them. A recorded voice finishes the
    /// second card and opens the third; a list of photos finishes the fourth, while the text False
    /// counts as none.
    /// </summary>
    [Theory]
    [InlineData("null", "null", "Finish Open Close Open")]
    [InlineData("\"a.wav\"", "\"False\"", "Finish Finish Open Open")]
    [InlineData("null", "\"a.jpg,b.jpg\"", "Finish Open Close Finish")]
    public void TheCardsShowWhatTheSchoolHasOfTheChild(string voice, string photos, string states)
    {
        ComeToFinishedLesson();
        // Three dollar signs make only triple braces a placeholder, so the doubled braces of the
        // JSON stay text. The page has to be loaded again below to ask for this answer.
        School.Faults["/api/lesson/get_course_info/"] = new Fault
        {
            Body = $$$"""
                {"code":200,"data":{"course_info":{"zhangjie_info":[
                  {"worldids":"1","world_info":[{"id":1,"voice_speak":{{{voice}}},"exercise_read":{{{photos}}} }]}]} }}
                """,
        };

        Scenes.Load("MainParts");
        Wait(1);

        Assert.Equal(states, States);
    }

    [Fact]
    public void AShareCountsOnlyWhenTheSchoolGivesItsEnergy()
    {
        const string Gain = "ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/Text_value";
        ComeToFinishedLesson();
        School.Faults[ShareEnergy] = new Fault { Status = 500 };
        Share();
        // When the school refuses, the energy stays at 12, the share button remains and no gain is
        // shown.
        Assert.Equal(("12/52", true, false), (Energy, Sees($"{Tasks}/ITShare"), Sees(Gain)));

        School.Faults.Clear();
        Share();
        // 12 and the gain of 20 make 32. The same number after the page is loaded again shows that
        // the gain was kept and not added twice.
        Assert.Equal(("32/52", true, true, "+20"), (Energy, Sees($"{Tasks}/ITShared"), Sees(Gain), Read(Gain)));
        Photograph("lesson-shared");
        Wait(2);
        Assert.False(Sees(Gain));

        Scenes.Load("MainParts"); // as after a part that was played again
        Wait(1);
        Assert.Equal("32/52", Energy);

        void Share()
        {
            Lesson.IsSpeakShare = true;
            Lesson.AddEnergy(6);
            Wait(2);
        }
    }

    [Theory]
    [InlineData(ChildWithoutPlan, ScreenShape.Long)]
    [InlineData(ChildWithOldPackage, ScreenShape.Tablet)]
    public void ThePlainPageStandsInTheMiddleAndPointsAtTheFirstPartOfANewLesson(string phone, ScreenShape shape)
    {
        EnterAs(phone, shape);
        OpenChapter(0);
        Tap($"{Cards}/1");
        WaitFor(PlainPage);
        DataManager.Instance.InitGameData(2, DataManager.Instance.GetworlddataById(2)!, Global.userInfo.CurrentClassId, isComplete: true, classtype: 0);
        // The plain page is already open here, so waiting for it alone would end at once on the
        // old one. The loading scene has to be seen first.
        Arrive("loading");
        WaitFor(PlainPage);
        Wait(1);
        Photograph($"parts-new-{shape}");

        var middle = Scenes.FindPath(PlainPage)!.Extent.X / 2;
        // The mean position of the visible parts must lie within 1 of half the page's width,
        // whatever the shape of the screen.
        Assert.Equal(middle, Parts.Average(static part => part.Object.ScreenAt.X), 1f);
        Assert.True(AudioManager.Instance.UIAudioSource.IsPlaying);
        var finger = Parts[0].Object.FindDeep("fingerGuide")!;
        // An object can be showing and yet be scaled to nothing, so the size is checked too.
        Assert.True(finger.Showing && finger.WorldScale.X > 0);
    }

    private void ComeToFinishedLesson()
    {
        EnterAs(ChildWithPlan);
        PreferencesFactory.SetInt("v3.f.op", 1);
        OpenChapter(0);
        Tap($"{Cards}/1");
        WaitFor(Tasks);
        Wait(1);
    }

    /// <summary>
    /// The number and the scene must both fit, so the wait doesn't end while the scene of another
    /// part is still active.
    /// </summary>
    private void AwaitPart(int number) =>
        WaitFor(() => LevelManager.Instance is { IsLevelRunning: true, Level: CustomLevel part } && part.number == number && part.firstscenename == Scenes.Active.Name);

    private void Solve(int part, bool goOn = true)
    {
        const string Continue = "Part/GameOver/Dialog/Btn_Continue";
        AwaitPart(part);
        // Ends the part as won without playing it. Without goOn the test stays at the settlement
        // with its continue button shown.
        LevelManager.Instance!.GameOver(true, 0);
        WaitFor(Continue);
        if (goOn)
            Tap(Continue);
    }

    private void EndLesson()
    {
        // The screens must be left in this order. The chapter is opened again at the end, so that
        // callers can go on with its cards.
        PassEndScreen();
        LeaveSummary();
        WaitFor(() => Scenes.All<SectionCard>().Count > 0);
        OpenChapter(0);
    }
}
