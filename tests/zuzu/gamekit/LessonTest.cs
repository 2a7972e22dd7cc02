/*
 * Opens lessons made from server-style data and checks what becomes of them: numbering,
 * completion, the part that comes next and the scene that is loaded. Open, Lesson, Part, PartOf
 * and Solve come from KitTest. Progress is set through Solve, Watched or
 * GameHelper.ProcessCurrentLevelComplete and read back from the lesson, Game and ToolKit.loadName.
 * Several tests first write to shared objects such as HomeCourseDataManger.Instance and ToolKit,
 * because the calls under test read their choice from there.
 */
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class LessonTest : KitTest
{
    private const int Challenge = 1;
    private const int Summary = 2;

    [Fact]
    public void A_lesson_is_what_the_server_says_of_it()
    {
        // The parts arrive as 1203 and 1204 but come out as 1101 and 1102: lesson number times
        // 100, plus the place in the lesson.
        var lesson = Open(Lesson(11, Part(1203, scoretarget: 4), Part(1204, Summary, 0)));

        Assert.Equal((1011, 11, "Lesson 11", "1"), (lesson.id, lesson.number, lesson.storyname, lesson.price_id));
        Assert.Equal([1101, 1102], lesson.Levels!.Select(part => part.number));
        Assert.Same(lesson.Levels, Game.Levels);
        Assert.Equal("MainParts", ToolKit.loadName);
    }

    /// <summary>
    /// Each word is a kind of part and its state, split at the colon, so the colon must stay even
    /// when the state is empty. A challenge left untouched does not hold the lesson back, but a
    /// lesson of nothing but a challenge is not complete even when that is solved.
    /// </summary>
    [Theory]
    [InlineData("watch:solved", true, true)]
    [InlineData("watch:", false, false)]
    [InlineData("exercise:watched", true, false)]
    [InlineData("exercise:solved", true, true)]
    [InlineData("exercise:solved challenge:", true, true)]
    [InlineData("exercise:solved exercise:", true, false)]
    [InlineData("challenge:solved", false, false)]
    public void A_lesson_is_complete_when_its_ordinary_parts_are(string parts, bool watched, bool complete)
    {
        var plan = parts.Split(' ').Select(part => part.Split(':')).ToList();
        // A score target of 0 makes a part that is just watched; the exercises and challenges here
        // ask for 3 points.
        var lesson = Open(Lesson(11, [.. plan.Select((part, i) =>
            Part(i + 1, part[0] == "challenge" ? Challenge : 0, part[0] == "watch" ? 0 : 3))]));
        foreach (var ((_, state), part) in plan.Select(part => (part[0], part[1])).Zip(lesson.Levels!.Cast<CustomLevel>()))
        {
            if (state == "solved")
                Solve(part);
            part.Watched = state != "";
        }

        Assert.Equal(watched, lesson.WorldIsWatch());
        Assert.Equal((complete, complete), (lesson.WorldIsRealComplete(), lesson.Completed));
        // Asking a second time must not hand out the card again: CardSum has to stay at a single
        // "KP_11,".
        _ = lesson.WorldIsRealComplete();
        Assert.Equal(complete ? "KP_11," : "", Game.Player!.CardSum);
    }

    [Fact]
    public void Finishing_a_part_opens_the_next_and_the_last_one_closes_the_lesson()
    {
        var lesson = Open(Lesson(11, Part(1), Part(2, Challenge), Part(3, Summary, 0)));

        GameHelper.ProcessCurrentLevelComplete(toMonster: false);
        Assert.True(PartOf(lesson, 1102).IsUnlocked);
        Assert.Equal((1102, false), (lesson.ContinueLevel, lesson.Completed));

        Game.Levels.SetSelected(1103);
        // With toMonster true the lesson stays open even after its last part; the same call with
        // false closes it. The challenge 1102 is still unsolved then and remains the part to
        // continue with.
        GameHelper.ProcessCurrentLevelComplete(toMonster: true);
        Assert.False(lesson.Completed);
        GameHelper.ProcessCurrentLevelComplete(toMonster: false);
        Assert.Equal((1102, true), (lesson.ContinueLevel, lesson.Completed));
    }

    /// <summary>
    /// A noted part wins if it is an ordinary one still due, as 1103 is, and then no title is asked
    /// for. A noted challenge (1102), a solved part (1101) or an unknown one (1109) is passed over
    /// for the first unsolved ordinary part. With 1 and 3 solved nothing is due, and the lesson
    /// starts again at Scene1.
    /// </summary>
    [Theory]
    [InlineData(-1, "", "Scene1", true)]
    [InlineData(-1, "1", "Scene3", true)]
    [InlineData(-1, "1 3", "Scene1", true)]
    [InlineData(1103, "", "Scene3", false)]
    [InlineData(1102, "1", "Scene3", true)]
    [InlineData(1101, "1", "Scene3", true)]
    [InlineData(1109, "", "Scene1", true)]
    public void A_lesson_goes_on_with_the_part_noted_or_with_the_first_that_is_due(int noted, string solved, string scene, bool title)
    {
        var lesson = Open(Lesson(11, Part(1), Part(2, Challenge), Part(3)));
        lesson.ContinueLevel = noted;
        lesson.UpdatePreferences();
        foreach (var place in solved.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Solve(PartOf(lesson, 1100 + int.Parse(place)));

        GameHelper.Continue(lesson);

        Assert.Equal((scene, title), (ToolKit.loadName, Global.needWorldNameBroadcast));
        Assert.True(((CustomLevel)Game.Levels.Selected!).Watched);
    }

    /// <summary>
    /// The column challenge says which of the two parts is the challenge. With door 0 the list type
    /// decides: Common skips a challenge in first place and Monster goes to it. Door 2 leads to the
    /// page MainParts for class type 1, but straight to Scene1 for class type 2.
    /// </summary>
    [Theory]
    [InlineData(2, LevelAbType.Common, 1, 0, "Scene2")]
    [InlineData(2, LevelAbType.Monster, 2, 0, "Scene2")]
    [InlineData(1, LevelAbType.Common, 1, 0, "Scene2")]
    [InlineData(1, LevelAbType.Monster, 1, 1, "Scene1")]
    [InlineData(1, LevelAbType.Monster, 2, 1, "Scene1")]
    [InlineData(1, LevelAbType.Common, 2, 2, "MainParts")]
    [InlineData(2, LevelAbType.Common, 2, 2, "Scene1")]
    public void A_lesson_opens_at_the_first_part_of_the_list_that_the_child_comes_from(
        int classType, LevelAbType list, int challenge, int door, string scene)
    {
        _ = Game;
        HomeCourseDataManger.Instance.curr_class_type = classType;
        ToolKit.PartShowType = list;
        var lesson = Lesson(11, Part(1, challenge == 1 ? Challenge : 0), Part(2, challenge == 2 ? Challenge : 0));

        DataManager.Instance.InitGameData(11, lesson, 57, isComplete: false, classtype: door);

        Assert.Equal(scene, ToolKit.loadName);
    }

    [Fact]
    public void A_whole_course_is_numbered_in_its_own_order()
    {
        var hub = DataManager.Instance;
        WorldInfo[] lessons = [Lesson(7, Part(701), Part(702, Challenge)), Lesson(3, Part(301, scoretarget: 9))];
        hub.SaveCourseSetting(JsonData.Parse($"[{string.Join(',', lessons.Select(lesson => lesson.worldData.ToJson()))}]")!);
        // The ids are 1000 plus the server's lesson number. Their order gives the new numbers, so
        // lesson 7 becomes 1 with parts 101 and 102, and lesson 3 becomes 2 with part 201.
        hub.WorldIds.AddRange([1007, 1003]);
        Game.WorldSetupMode = Game.LevelSetupMode = GameItemSetupMode.Specified;

        Game.InitWorldAndLevel();

        Assert.Equal([(1, "Lesson 7"), (2, "Lesson 3")], Game.Worlds.Cast<CustomWorld>().Select(lesson => (lesson.number, lesson.storyname)));
        Assert.Equal([(101, 3), (102, 3), (201, 9)], Game.Worlds.SelectMany(lesson => lesson.Levels!).Select(part => (part.number, part.scoretarget)));
        // Range takes a start and a count, so 1, 2 and 3 are asked for; 3 lies past the two
        // lessons and gives -1.
        Assert.Equal([1, 2, -1], Enumerable.Range(1, 3).Select(hub.GetMonsterIndex));
    }

    /// <summary>
    /// StarsWon is a bit mask whose lowest bit is worth two: 0b00101 gives 2 + 1 = 3, while 0b00110
    /// lacks that bit and gives 2.
    /// </summary>
    [Theory]
    [InlineData(0b00001, 2)]
    [InlineData(0b00101, 3)]
    [InlineData(0b11111, 6)]
    [InlineData(0b00110, 2)]
    public void The_first_star_counts_twice(int stars, int count) => Assert.Equal(count, new Level { StarsWon = stars }.StarsWonCount);

    /// <summary>
    /// In stage 1 number 45 is still itself and 50 becomes 5, so counting starts anew after 45.
    /// Stage 44 turns 50 into 4, stage 27 leaves it alone, and stage 3 answers -1.
    /// </summary>
    [Theory]
    [InlineData(1, 50, 5)]
    [InlineData(1, 45, 45)]
    [InlineData(27, 50, 50)]
    [InlineData(44, 50, 4)]
    [InlineData(3, 50, -1)]
    public void Older_courses_count_their_second_half_anew(int stage, int number, int shown)
    {
        HomeCourseDataManger.Instance.curr_class_type = 2;
        HomeCourseDataManger.Instance.curr_price_id = stage;
        Assert.Equal(shown, DataManager.Instance.GetMainIndex(number));
    }
}
