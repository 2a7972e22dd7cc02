/*
 * Checks the rules that designers write in XML: conditions, the actions that follow from them, and
 * the contacts that set actions off. Show turns the text into objects in the running lesson of
 * PiecesTest; the tests then change the player, move objects or let time pass. Most actions add
 * points or coins, so the sum tells which lists ran and how often. Faults fall into two groups:
 * wrong markup throws while the page is made, while a missing item or target is logged and the
 * rest goes on.
 */
using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class RulesTest : PiecesTest
{
    /// <summary>
    /// Equal and NotEqual allow a small tolerance that the others lack, so 3.000001 is both Equal
    /// to and GreaterThan 3, while 3.0001 is far enough off to be NotEqual. The names in hold must
    /// stand in the order of the enum's values.
    /// </summary>
    [Theory]
    [InlineData(2f, "LessThan LessThanOrEqual NotEqual")]
    [InlineData(3f, "LessThanOrEqual Equal GreaterThanOrEqual")]
    [InlineData(3.000001f, "Equal GreaterThanOrEqual GreaterThan")]
    [InlineData(3.0001f, "GreaterThanOrEqual GreaterThan NotEqual")]
    public void Numbers_are_compared_with_three(float actual, string hold)
    {
        var all = Enum.GetValues<GameConditionHelper.ComparisonType>();
        Assert.Equal(hold, string.Join(' ', all.Where(each => GameConditionHelper.CompareNumbers(actual, each, 3))));
        // One past the last value of the enum, to show that an unknown comparison throws instead
        // of being false.
        Assert.Throws<ArgumentOutOfRangeException>(() => GameConditionHelper.CompareNumbers(1, all[^1] + 1, 1));
    }

    /// <summary>
    /// The place is the file and line where the mistake stands. For a shared action that refers to
    /// an object of the scene that is the shared file itself, not the page that uses it.
    /// </summary>
    [Theory]
    [InlineData("<GameActionWinLevl/>", "page1.xml(2,", "GameActionWinLevel")]
    [InlineData("<GameConditionPlayerLives/>", "page1.xml(2,", "there is no GameAction")]
    [InlineData("""<GameActionWinStar star="2"/>""", "page1.xml(2,", "has no 'star'")]
    [InlineData("""<GameActionWinStar delay.x="2"/>""", "page1.xml(2,", "holds no record")]
    [InlineData("""<Item shared="nothing"/>""", "page1.xml(2,", "no shared file 'nothing'")]
    [InlineData("""<Item shared="question"/>""", "page1.xml(2,", "is no GameAction")]
    [InlineData("""<Item shared="pointing"/>""", "pointing.xml(1,", "cannot refer")]
    public void A_wrong_action_is_refused_with_its_line(string action, string place, string reason)
    {
        Engine.Current.Library.Add(new TextShelf(
            ("texts/shared/question.xml", "<GameConditionPlayerLives/>"),
            ("texts/shared/pointing.xml", """<GameActionEnableSceneObject target="@Door"/>""")));
        var error = Assert.Throws<SceneFileException>(() => Show(
            $"<RunGameActions><Set field=\"actionReferences\">\n{action}</Set></RunGameActions>"));
        Assert.Contains(place, error.Message);
        Assert.Contains(reason, error.Message);
    }

    [Fact]
    public void A_list_runs_at_first_and_at_each_change_also_while_hidden()
    {
        var page = Show("""
            <ConditionalAction>
              <Set field="conditionReferences"><GameConditionPlayerLives value="3"/></Set>
              <Set field="actionReferencesConditionMet"><GameActionChangePlayerScore amount="10"/></Set>
              <Set field="actionReferencesConditionNotMet"><GameActionChangePlayerScore/></Set>
            </ConditionalAction>
            """);
        // With 3 lives the condition "lives 3" does not hold, so it compares as less than, and the
        // other list adds its default of 1.
        Assert.Equal(1, Player.Score);
        page.Visible = false;
        Player.Lives = 2;
        Frames(5);
        // Two lives meet the condition and add 10 to the 1. Five frames pass, so a list that ran
        // in each frame instead of at the change would give more.
        Assert.Equal(11, Player.Score);
        page.RemoveNow();
        Player.Lives = 3;
        Frames(5);
        // Back at 3 lives the other list would add 1 more if the removed object were still
        // listening.
        Assert.Equal(11, Player.Score);
    }

    [Fact]
    public void What_is_missing_is_logged_once_and_neither_holds_nor_does_anything()
    {
        var page = Show("""
            <ConditionalAction name="Rule">
              <Set field="conditionReferences">
                <GameConditionGameItemUnlocked value="false"/>
                <GameConditionGameItemCounterAmount gameItemType="Level" counter="Apples" intAmount="5"/>
              </Set>
              <Set field="actionReferencesConditionNotMet">
                <GameActionGameItemSetCounterAmount gameItemType="Level" counter="Pears"/>
                <GameActionInstantiateTemplate template="page1" locationTargetType="CollidingSceneObject"/>
                <GameActionChangePlayerCoins/>
              </Set>
            </ConditionalAction>
            """);
        Frames(10);
        // Two conditions and two actions are broken, which makes four lines however many frames
        // follow. The conditions count as not met, even the one that asks for false, and the coin
        // action still runs after the failing ones, once.
        Assert.Equal((1, 4), (Player.Coins, Logged.Count));
        Assert.Contains(Logged,
            line => line.EndsWith("No Target Location is specified for the action GameActionInstantiateTemplate on Rule"));

        var misses = new List<string>();
        Engine.Current.Library.OnMiss += misses.Add;
        // Replaced while the page runs. The missing shared file may be looked for once, not in
        // each frame, nor again when AllConditionsMet is asked directly.
        var conditions = page.Find<ConditionalAction>("Rule")!.ConditionReferences = [new() { Shared = "gone" }];
        Frames(10);
        Assert.Equal((false, 1), (GameConditionHelper.AllConditionsMet(conditions), misses.Count));
    }

    [Fact]
    public void Delayed_runs_all_see_the_latest_collider()
    {
        var page = Show("""
            <CollisionHandler name="Trap">
              <Set field="enter.actionReferences">
                <GameActionDisableSceneObject targetType="CollidingSceneObject" delay="0.5"/><GameActionChangePlayerCoins delay="0.5"/>
              </Set>
            </CollisionHandler>
            <Object name="A" tag="Player"/><Object name="B" tag="Player"/>
            """);
        // A enters at 0 seconds and B at 0.2, so their delayed actions are due at 0.5 and 0.7.
        foreach (var other in new[] { "A", "B" })
        {
            page.Find<CollisionHandler>("Trap")!.OnContactEnter(page.Find(other)!);
            Seconds(0.2);
        }
        // At 0.4 seconds neither delay is over.
        Assert.Equal(0, Player.Coins);
        Seconds(0.4);
        // Both runs have happened by 0.8 seconds, hence 2 coins, but both took B as the collider
        // because it came last; A stays visible.
        Assert.Equal((2, true, false), (Player.Coins, page.Find("A")!.Visible, page.Find("B")!.Visible));
    }

    /// <summary>The hero comes three times, for a second each, with a tenth between. Coming counts 1, staying 10, leaving 100.</summary>
    [Theory]
    [InlineData("", 3)]
    [InlineData("""collidingTag="Ball" """, 0)]
    [InlineData("""interval="2" """, 2)]
    [InlineData("""processWithin="true" runInterval="0.4" """, 63)]
    [InlineData("""processExit="true" """, 303)]
    [InlineData("""processExit="true" disableAfterUse="ThisComponent" """, 1)]
    [InlineData("""processExit="true" disableAfterUse="Colliders" """, 1)]
    [InlineData("""disableAfterUse="SceneObject" """, 1)]
    [InlineData("", 0, false)]
    [InlineData("""onlyWhenLevelRunning="false" """, 3, false)]
    public void A_contact_counts_by_tag_time_and_use(string settings, int coins, bool running = true)
    {
        // Switched off by hand to act as a level that is not running. Contacts are then ignored
        // unless onlyWhenLevelRunning is false.
        LevelManager.Instance!.IsLevelStarted = running;
        var hero = Show($"""
            <Zone size="50,50"><With><CollisionHandler {settings}>
              <Set field="enter.actionReferences"><GameActionChangePlayerCoins/></Set>
              <Set field="within.actionReferences"><GameActionChangePlayerCoins amount="10"/></Set>
              <Set field="exit.actionReferences"><GameActionChangePlayerCoins amount="100"/></Set>
            </CollisionHandler></With></Zone>
            <Zone name="Hero" at="200,0" size="50,50" tag="Player"/>
            """).Find("Hero")!;
        // The hero arrives at 0, 1.1 and 2.2 seconds. An interval of 2 refuses the second arrival
        // and gives 2 coins. A runInterval of 0.4 fits twice into each stay, so 3 * (1 + 2 * 10) =
        // 63. With exits counted it is 3 * (1 + 100) = 303, but a handler disabled after its first
        // use misses its own exit and stays at 1.
        for (var i = 0; i < 3; i++)
        {
            // The default position is the origin, where the trap lies; 200 to the side is well
            // clear of two zones that are 50 wide.
            hero.At = default;
            Seconds(1);
            hero.At = new(200, 0);
            Seconds(0.1);
        }
        Assert.Equal(coins, Player.Coins);
    }

    [Fact]
    public void Rules_zones_and_coin_buttons_allocate_nothing_in_a_steady_frame()
    {
        Show("""
            <Zone size="50,50" oval="true"><With><CollisionHandler processWithin="true"/><UnlockLevelButton/><Button/></With></Zone>
            <Zone size="50,50" tag="Player"/>
            <ConditionalAction>
              <Set field="conditionReferences">
                <GameConditionPlayerHealth/><GameConditionGameItemCounterAmount gameItemType="Level" counter="Progress"/>
              </Set>
            </ConditionalAction>
            """);
        // A second to settle, so that what is allocated once at the start is not measured.
        Frames(60);

        // what the pieces allocate is in every round; the late answer to a request of the start is in one
        Assert.Contains(0, Enumerable.Range(0, 10).Select(_ => BytesOfASecond()));

        long BytesOfASecond()
        {
            // Counts what this thread allocates, so the frames have to run on it, and work on
            // other threads does not show.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frames(60);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }
}
