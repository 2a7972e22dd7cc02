using System.Text.Json.Nodes;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Lesson;

/// <summary>The plan of a child in its second week, who has finished the first.</summary>
public sealed class PlanTest : SampleChildTest
{
    private const string Plan = "WorldsManager/PlanOfLearnPager", Week = Plan + "/Week/Content";
    private const long Monday = 1640534400, Seven = 7 * 86400;

    private IEnumerable<SceneObject> Lessons =>
        Scenes.FindPath($"{Week}/Lessons/Rows")!.Children.Where(static row => row.Visible);
    private IReadOnlyDictionary<int, SceneObject> Weeks => Get<LongList>($"{Plan}/Weeks/List").Rows;

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void TheWeeksShowWhatIsDoneAndAFinishedOneHasAMedal(ScreenShape shape)
    {
        EnterAs("10000000003", shape);
        OpenPlan();
        Assert.Equal(("第2周", "1枚", "共3章节,6学时"),
            (Read($"{Week}/txt_title"), Read($"{Plan}/Summary/amount_xz"), Read($"{Plan}/Summary/txt_parketAmount")));
        Tap($"{Week}/icon_1_gray");
        Wait(7);
        Photograph($"plan-{shape}");
        Assert.True(Sees($"{Week}/icon_1_gray_Tip"));
        Wait(1.5);
        Assert.False(Sees($"{Week}/icon_1_gray_Tip"));
        Tap($"{Plan}/Summary/btn_goToAll");
        Photograph($"plan-packages-{shape}");
        Tap($"{Plan}/panel4/btn_close4");

        ChooseFirstWeek();
        Assert.StartsWith("第1节 ", Lessons.First().Find<Label>("name")!.Text);
        Lessons.First().Find<Button>("2")!.Click();
        Wait(0.6);
        Photograph($"plan-report-{shape}");
        Assert.Contains(Heard, static clip => clip.Name == "voice/plan/report");
        Tap($"{Plan}/WorldTip11(Clone)/Button");
        Tap($"{Week}/icon_1");
        Wait(1);
        Photograph($"plan-medal-{shape}");
        Assert.Equal(("第一周学习勋章已获得", false), (Read($"{Plan}/medalPanel/bg/title"), Sees($"{Week}/icon_1_gray_Tip")));
    }

    [Fact]
    public void AReportHasARedDotUntilItIsOpenedAndHomeworkDoesNotCount()
    {
        const string lesson = "OnePartsPager/content";
        EnterAs("10000000003");
        foreach (var (card, page, isNew) in new[] { (4, "LearnBookPager", true), (3, "ReportPager", false) })
        {
            WaitFor(() => NoticesAreOver);
            PreferencesFactory.SetInt("v3.f.op", 1);
            var hub = DataManager.Instance;
            hub.InitGameData(2, hub.GetworlddataById(HomeCourseDataManger.Instance.curr_lessons_WorldList[1])!, 701, true, 0);
            WaitFor(lesson);
            Wait(1);
            Tap($"{lesson}/{card}");
            WaitFor(page);
            Wait(1);

            Scenes.Load("MainPage");
            Wait(1);
            OpenPlan();
            ChooseFirstWeek();
            Assert.Equal([true, isNew], Lessons.Select(static row => row.Find("2/red")!.Showing));
        }
        Photograph("plan-unread");
    }

    [Fact]
    public void AMedalIsSharedOnceHoweverOftenItIsPressed()
    {
        var sharing = new StandInSharing();
        Settings = settings => settings with { Sharing = sharing };
        EnterAs("10000000003");
        OpenPlan();
        ChooseFirstWeek();
        Tap($"{Week}/icon_1");
        WaitFor(() => NewAICardShareUI.Inst!.isInit);
        for (var press = 0; press < 3; press++)
            Get<Button>($"{Plan}/medalPanel/btn_mShare").Click();
        Wait(2);
        Assert.Equal([ShareTarget.Chat], sharing.Pictures);
        Assert.Equal(2, NewAICardShareUI.Inst!.selectednumber);
    }

    [Fact]
    public void APausedPlanOfManyWeeksOpensAtTheLastThatHasBegun()
    {
        EnterAs("10000000003");
        ChangeHome(home =>
        {
            var plan = PlanIn(home);
            var weeks = Enumerable.Range(0, 12).Select(week => WeekLike(plan["schedule"]![0]!, Monday + week * Seven)).ToArray();
            weeks[1]["is_light_lesson_upgrade_week"] = true;
            weeks[11]["week_start"] = int.MaxValue;
            weeks[10]["gsw_data_info"] = JsonNode.Parse("""[{"index":0},{"index":2}]""");
            weeks[10]["lessons"]!.AsArray().RemoveAt(1);
            (plan["schedule"], plan["is_active"]) = (new JsonArray(weeks), false);
        });
        OpenPlan();
        Assert.Equal(("第10周", "第1节 第3节", 1), (Read($"{Week}/txt_title"), Read($"{Week}/Monsters/t_monster"), Lessons.Count()));
        Assert.True(Weeks[9].Find("btn/1")!.Visible && Sees($"{Plan}/Summary/IsPause"));
        Photograph("plan-paused");
        Get<LongList>($"{Plan}/Weeks/List").GoTo(0);
        Assert.Equal(["12.27-2022.01.02", "2022.01.10-01.16"],
            Weeks.Values.Take(2).Select(static row => row.Find<Label>("time")!.Text));
        Tap($"{Plan}/Summary/btn_goToAll");
        Assert.Equal("已暂停", Read($"{Plan}/panel4/List/Rows/item1/0/Text"));
    }

    [Fact]
    public void APausedPlanBeginsWithTheWeeksOfItsCompanionWhichIsListedAsAnotherPackage()
    {
        EnterAs("10000000003");
        ChangeHome(home =>
        {
            var packages = home["ai_vip_info"]!.AsArray();
            PlanIn(home)["is_active"] = false;
            var companion = packages[0]!.DeepClone();
            var plan = companion["each_info"]!["class_schedule"]!;
            (companion["type"], companion["switch"], companion["each_info"]!["name"]) = (-2, 1, "衔接课");
            plan["schedule"] = new JsonArray(WeekLike(plan["schedule"]![0]!, Monday));
            (plan["open_time"], plan["time_updated"]) = (0, 1);
            packages.Add(companion);
        });
        OpenPlan();
        Assert.Equal(("第3周", "12.27-2022.01.02"), (Read($"{Week}/txt_title"), Weeks[0].Find<Label>("time")!.Text));
        Tap($"{Plan}/Summary/btn_goToAll");
        var other = Scenes.FindPath($"{Plan}/panel4/List/Rows")!.Children[^1];
        Assert.Equal(("衔接课", "未开启", true), (other.Find<Label>("name")!.Text, other.Find<Label>("0/Text")!.Text, other.Showing));
    }

    [Fact]
    public void AChildWithoutAPackageSeesTheFrameAndClosesIt()
    {
        EnterAs("10000000001");
        PlanOfLearnPager.simpleShow(Scenes.FindPath("WorldsManager"));
        Wait(0.1);
        Assert.Equal(("0朵", false), (Read($"{Plan}/Summary/amount_rf"), Sees(Week)));
        Visit.Hand.Press(Key.Escape);
        Wait(0.1);
        Assert.Null(PlanOfLearnPager.Inst);
    }

    private static JsonNode PlanIn(JsonNode home) => home["ai_vip_info"]![0]!["each_info"]!["class_schedule"]!;

    private static JsonNode WeekLike(JsonNode model, long start)
    {
        var week = model.DeepClone();
        (week["week_start"], week["week_end"]) = (start, start + Seven - 1);
        return week;
    }

    /// <summary>As a family does, by its name.</summary>
    private void ChooseFirstWeek() => TapAt(Weeks[0].Find("textInfo")!.ScreenMiddle);

    private void OpenPlan()
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Btn_Group_Top_Right/Open_ClassSchedule");
        WaitFor(Week);
    }
}
