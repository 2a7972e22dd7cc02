using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu;

public sealed class ScenesTest : ContentTest
{
    /// <summary>Where a way through the loading scene ends, from the menu that was left.</summary>
    [Theory]
    [InlineData("MainPage", LevelAbType.Common, "MainPage", "")]
    [InlineData("Two_A", LevelAbType.Common, "Two_A", "")]
    [InlineData("Two_End", LevelAbType.Common, "MainPage", "下一集还没有下载,先下载才能看哟!")]
    [InlineData("Two_End", LevelAbType.Monster, "MonsterHouse", "下一集还没有下载,先下载才能看哟!")]
    [InlineData("Nowhere", LevelAbType.Common, "MainPage", "下一集还没有下载,先下载才能看哟!")]
    public void The_loading_scene_leads_on_or_back(string scene, LevelAbType list, string end, string tip)
    {
        Download("two_a");
        ToolKit.PartShowType = list;

        Go(scene);

        Assert.Equal(end, App.Engine.Scenes.Active.Name);
        Assert.NotNull(App.Engine.Scenes.Find($"In {end}"));
        Assert.Equal(tip, Tip);
        Assert.Null(LoadingScene.Inst);
        Assert.Equal(end != scene, GlobalFunManager.isPartToWorld);
    }

    [Fact]
    public void A_broken_lesson_is_thrown_away_and_the_child_goes_back()
    {
        Write("base/scenes/Two_A.xml", "<Scene name=\"Two_A\"><Nobody/></Scene>");
        Build();
        Download("two_a");

        Go("Two_A");

        Assert.Equal("MainPage", App.Engine.Scenes.Active.Name);
        Assert.DoesNotContain(Cached, file => IsLesson(file));
        Errors.RemoveAll(error => error is SceneFileException);
    }

    /// <summary>The damage may lie at the beginning, in what is packed, or in the archive's own list.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(0.6)]
    [InlineData(0.8)]
    public void A_damaged_lesson_counts_as_one_that_is_not_there(double place)
    {
        Download("two_a");
        var file = Path.Combine(Data, Cached.Single(IsLesson));
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan((int)(bytes.Length * place), 60).Fill(0x5A);
        File.WriteAllBytes(file, bytes);

        Go("Two_A");

        Assert.Equal(("MainPage", "下一集还没有下载,先下载才能看哟!"), (App.Engine.Scenes.Active.Name, Tip));
        Assert.DoesNotContain(Cached, file => IsLesson(file));
    }

    [Fact]
    public void A_lesson_that_cannot_be_read_for_a_moment_stays_and_opens_at_the_next_try()
    {
        Download("two_a");
        School.Faults["*"] = new Fault { Status = 500 };

        using (new FileStream(Path.Combine(Data, Cached.Single(IsLesson)), FileMode.Open, FileAccess.Read, FileShare.None))
            Go("Two_A");
        Assert.Equal(("MainPage", "课程没有打开，请再试一次"), (App.Engine.Scenes.Active.Name, Tip));

        Go("Two_A");
        Assert.Equal("Two_A", App.Engine.Scenes.Active.Name);
    }

    [Fact]
    public void A_lesson_leaves_nothing_behind_when_the_next_one_comes()
    {
        Download("two_a");
        Go("Two_A");
        Assert.True(App.Engine.Library.HasScene("Two_A"));

        Go("MainPage");

        Assert.False(App.Engine.Library.HasScene("Two_A"));
    }

    [Fact]
    public void A_lesson_begins_with_its_title()
    {
        Download("two_a");
        App.Engine.Library.Template("GameScope_New").Copy();

        DataManager.Instance.InitGameData(2, Lesson(2), 9, isComplete: false, classtype: 0);
        Hand.WaitFor("WorldNameBroadcastUI/UI/Sign/Text_Name");

        Assert.Equal("第2节  二", App.Engine.Scenes.FindPath("WorldNameBroadcastUI/UI/Sign/Text_Name")!.Get<Label>()!.Text);
        Hand.WaitFor(() => App.Engine.Scenes.Active.Name == "Two_A");
        Hand.WaitFor(() => WorldNameBroadcastUI.Inst == null);
    }

    [Fact]
    public void A_lesson_that_should_be_there_is_offered_for_a_fresh_download()
    {
        OpenConfiguration();
        App.Engine.Library.Template("GameScope_New").Copy();

        DataManager.Instance.InitGameData(2, Lesson(2), 9, isComplete: false, classtype: 0);
        Hand.WaitFor(() => App.Engine.Scenes.Active.Name == "MainPage");

        Assert.Equal("2", Global.DelWorldId);
    }

    [Fact]
    public void A_build_with_all_its_scenes_needs_no_bundle()
    {
        OpenConfiguration();
        App.Engine.Library.Add(new Stage.TextShelf([("scenes/Own.xml", "<Scene name=\"Own\"/>")]));
        TestManager.Instance.ManualInitialization(true);
        TestManager.Instance.ClassShowType = ClassType.加载本地场景;

        Go("Own");

        Assert.Equal("Own", App.Engine.Scenes.Active.Name);
    }

    [Fact]
    public void The_direct_loader_fetches_a_scene_and_has_it_still_when_the_school_is_gone()
    {
        School.Faults["/newreconline/Android"] = new Fault { Body = """{"two_a":["two_end","../out"]}""" };
        for (var start = 0; start < 2; start++)
        {
            ToolKit.loadName = "Two_A";
            App.Engine.Scenes.Make("loader").Add<LoadingDemo>();
            Hand.WaitFor("In Two_A");
            Assert.True(App.Engine.Library.HasScene("Two_End"));

            School.Faults.Clear();
            School.Faults["*"] = new Fault { Status = 500 };
            Start();
        }
    }

    private string Tip => App.Engine.Scenes.FindPath("ShowTip/ShowTipPager/ShowTipPage/imgDelayTip/Text")?.Get<Label>()!.Text ?? "";

    private static bool IsLesson(string file) => file.StartsWith("two_a");

    private void Download(string bundle)
    {
        OpenConfiguration();
        ABManager.Instance.LoadAudioClip(bundle, static _ => { });
        Hand.Wait(0.1);
    }

    private void Go(string scene)
    {
        ToolKit.nextSceneName(scene);
        Hand.WaitFor(() => App.Engine.Scenes.Active.Name != "loading" && App.Engine.Scenes.Coming == null);
        Hand.Wait(0.1);
    }
}
