using Stage;
using Tests.Stage;
using Tests.Stage.Sound;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class ItemButtonsTest : KitTest
{
    private const int Challenge = 1;

    private const string Stars = """
        <Object name="StarsWon"/><Object name="Star1Won"/><Object name="Star1NotWon"/>
        <Object name="Star2Won"/><Object name="Star2HalfWon"/><Object name="Star2NotWon"/>
        <Object name="Star3Won"/><Object name="Star3HalfWon"/><Object name="Star3NotWon"/>
        """;

    private SceneObject list = null!;

    public ItemButtonsTest() => Engine.Current.Library.Add(new TextShelf(
        ("templates/part.xml", $"""
            <Object name="part"><With><Button/><LevelButton/></With>
              <Object name="Lock"/><Label name="Text_Play"/><Object name="Obj_Tip" visible="false"/><Object name="fingerGuide" visible="false"/>{Stars}
            </Object>
            """),
        ("templates/lesson.xml", """
            <Object name="lesson"><With><Button/><WorldButton/></With>
              <Object name="Lock"/><Label name="NumberName"/><Label name="Name_New"/><Object name="Undone" visible="false"/><Object name="UnWatch" visible="false"/>
            </Object>
            """),
        ("templates/page.xml", """
            <Object name="page"><With><SoundSource/></With>
              <MainWorldsControl><CreateWorldButtons name="Trans_CreatWorlds" template="lesson"/></MainWorldsControl>
              <Object name="WorldsPager"><Object name="WorldsPage"><Object name="MapBtnGroup"><Object name="ScrollViewGroup">
                <Object name="ScrollViewWorlds"><Object name="Viewport"><Object name="Content"/></Object></Object></Object></Object></Object></Object>
            </Object>
            """),
        ("templates/priced.xml", """
            <Object name="priced">
              <With><Button/><LevelButton clickToUnlock="true" showConfirmWindow="true" contextMode="ByNumber" number="1102"/></With>
              <Object name="Lock"/><Object name="ValueToUnlock"><Label name="ValueToUnlockAmount"/></Object>
            </Object>
            """),
        ("templates/offer.xml", """<Object name="offer"><Use template="priced"/><Use template="priced" name="twin"/></Object>"""),
        ("templates/own.xml", """<Object name="own"><Button name="btnApply"/><Button name="btnCancel"/></Object>"""),
        ("texts/localisation/ChineseSimplified.txt", """
            Level.Unlock.Confirm.Text1 = {0} for {2}?
            Level.Unlock.New.Text1 = {0} is open
            Level.Unlock.New.Text2 = go
            Level.Unlock.NotEnoughCoins = it costs {2}
            """),
        ("templates/parts.xml", """<CustomCreateLevelButtons name="parts" template="part"/>"""),
        ("templates/lessons.xml", """<CreateWorldButtons name="lessons" template="lesson"/>""")));

    [Theory]
    [InlineData(0b000111, "StarsWon Star1Won Star2Won Star3NotWon")]
    [InlineData(0b000011, "StarsWon Star1Won Star2HalfWon Star3NotWon")]
    [InlineData(0b001000, "StarsWon Star1NotWon Star2NotWon Star3HalfWon")]
    [InlineData(0b011111, "StarsWon Star1Won Star2Won Star3Won")]
    public void Six_stars_are_drawn_as_four(int won, string shown)
    {
        var part = PartOf(Open(Lesson(11, Part(1))), 1101);
        Solve(part);
        part.IsUnlocked = part.IsUnlockedAnimationShown = true;
        part.StarsWon = won;

        Make("parts");

        Assert.Equal(shown, string.Join(' ', list.Children[0].Children.Where(each => each.Name.StartsWith("Star") && each.Visible).Select(each => each.Name)));
        Assert.Equal("去练习", Text(0, "Text_Play"));
    }

    [Theory]
    [InlineData(1, LevelAbType.Monster, 2)]
    [InlineData(2, LevelAbType.Common, 2)]
    [InlineData(2, LevelAbType.Monster, 1)]
    public void The_course_says_which_parts_have_a_button(int classType, LevelAbType list, int count)
    {
        HomeCourseDataManger.Instance.curr_class_type = classType;
        ToolKit.PartShowType = list;
        Open(Lesson(11, Part(1), Part(2, Challenge), Part(3)));

        Make("parts");

        Assert.Equal(count, this.list.Children.Count);
    }

    [Fact]
    public void The_first_part_of_a_new_lesson_is_pointed_at_once()
    {
        Open(Lesson(11, Part(1), Part(2)));

        Make("parts");
        Assert.Equal((true, false), (Sees(0, "fingerGuide"), Sees(1, "fingerGuide")));
        Make("parts");
        Assert.False(Sees(0, "fingerGuide"));
    }

    [Fact]
    public void A_press_opens_only_what_is_open()
    {
        var lesson = Open(Lesson(11, Part(1), Part(2)));
        PartOf(lesson, 1102).IsUnlocked = true;
        Make("parts");
        Assert.Equal((true, false), (Sees(0, "Lock"), Sees(1, "Lock")));

        list.Children[0].Get<Button>()!.Click();
        Assert.False(PartOf(lesson, 1101).Watched);
        list.Children[1].Get<Button>()!.Click();
        Assert.True(PartOf(lesson, 1102).Watched);
        Assert.Same(PartOf(lesson, 1102), Game.Levels.Selected);
    }

    [Fact]
    public void A_lesson_says_how_far_it_is_and_goes_on_there()
    {
        var lesson = Open(Lesson(11, Part(1), Part(2)));
        lesson.IsUnlocked = true;
        Solve(PartOf(lesson, 1101));

        Make("lessons");
        Assert.Equal(("第11课  ", "Lesson 11", true), (Text(0, "NumberName"), Text(0, "Name_New"), Sees(0, "Undone")));
        list.Children[0].Get<Button>()!.Click();

        Assert.Equal("Scene2", ToolKit.loadName);
    }

    [Fact]
    public void All_lessons_go_into_the_list_of_the_chapter_page()
    {
        Open(Lesson(11, Part(1)));
        Make("page");

        var row = list.Find("WorldsPager/WorldsPage/MapBtnGroup/ScrollViewGroup/ScrollViewWorlds/Viewport/Content")!;
        Assert.Equal("第11集", row.Children[0].Find<Label>("NumberName")!.Text);
        Assert.Equal(1.7f, row.Children[0].Scale.X);
        list.Find<MainWorldsControl>("MainWorldsControl")!.ciip = Recording.Clip(1, static _ => 0);
        for (var taps = 0; taps < 2; taps++)
        {
            row.Children[0].Get<Button>()!.Click();
            Frames(45);
            Assert.True(list.Get<SoundSource>()!.IsPlaying);
        }
        Frames(20);
        Assert.Null(list.Get<SoundSource>()!.Clip);
    }

    [Theory]
    [InlineData(9, "", "btnApply", "it costs 10", 9)]
    [InlineData(12, "", "btnCancel", "Boats for 10?", 12)]
    [InlineData(12, "", "btnApply btnApply", "Boats for 10?|Boats is open\ngo", 2)]
    [InlineData(10, "own", "own(Clone)/btnApply own(Clone)/btnCancel", "Boats for 10?|Boats is open\ngo", 0)]
    public void Coins_open_a_part_on_all_its_buttons(int coins, string content, string presses, string texts, int left)
    {
        var part = PartOf(Open(Lesson(11, Part(1), Part(2))), 1102);
        (part.name, part.ValueToUnlock, Game.Player!.Coins) = ("Boats", 10, coins);
        Make("offer");
        var button = list.Children[0].Get<LevelButton>()!;
        button.ConfirmContentTemplate = button.UnlockContentTemplate = content;
        button.ConfirmContentShowsButtons = button.UnlockContentShowsButtons = true;

        button.OnClick();
        foreach (var (press, text) in presses.Split(' ').Zip(texts.Split('|')))
        {
            var panel = Assert.Single(Engine.Current.Scenes.All<ItemDialog>()).Find("Panel_Result")!;
            Assert.Equal((text, content == ""), (panel.Find<Label>("Content")!.Text, panel.Find("btnApply")!.Visible));
            panel.Find<Button>(press)!.Click();
            Frames(1);
        }

        var isPaid = left < coins;
        Assert.Empty(Engine.Current.Scenes.All<ItemDialog>());
        Assert.Equal((left, !isPaid, !isPaid), (Game.Player.Coins, Sees(0, "Lock"), Sees(1, "Lock")));
        Start(stopped: true);
        Assert.Equal((isPaid, isPaid), (PreferencesFactory.HasKey("P57.L1102.IsU"), PreferencesFactory.GetInt("P57.TotalCoins", -1) == left));
    }

    private void Make(string template)
    {
        Frames(2);
        list = Engine.Current.Library.Template(template).Copy();
        Frames(1);
    }

    private string Text(int button, string label) => list.Children[button].Find<Label>(label)!.Text;

    private bool Sees(int button, string name) => list.Children[button].Find(name)!.Visible;
}
