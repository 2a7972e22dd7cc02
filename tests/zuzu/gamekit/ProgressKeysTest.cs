/*
 * Pins down the keys under which progress is stored and when they are written. A key is made of
 * the course package, then L or W with the number of the part or lesson, then a short name; the
 * player's own keys leave out the middle. Tests set values on the objects, call UpdatePreferences
 * and read the store directly, so a renamed key fails here even if the game still reads its own
 * writing. The course settings must be in place before Open.
 */
using Zuzu;

namespace Tests.Zuzu.GameKit;

/// <summary>The names under which progress lies in files and on the server: not a letter may change.</summary>
public class ProgressKeysTest : KitTest
{
    [Fact]
    public void Everything_a_child_reaches_is_stored_under_its_name()
    {
        var lesson = Open(Lesson(11, Part(1)));
        var part = PartOf(lesson, 1101);
        part.Coins = 2;
        // Score has no key of its own for a part: the 3 shows up as the high score under HS.
        part.Score = 3;
        part.Progress = 0.5f;
        // A bit mask that is stored as a plain number: 5 is 0b101, the first and the third star.
        part.StarsWon = 5;
        part.TimeBest = 12.5f;
        part.IsUnlocked = part.IsUnlockedAnimationShown = true;
        part.Watched = true;
        // Kept for the device's players together, so its key L1101.HSLP has no course in front.
        part.HighScoreLocalPlayers = 4;
        part.UpdatePreferences();
        lesson.IsUnlocked = true;
        lesson.Completed = true;
        lesson.SolvedAt = 10;
        lesson.ContinueLevel = 1101;
        lesson.TimeBestScore = 5;
        lesson.Review = 1;
        lesson.ImTeacherEnergy = 6;
        lesson.LearnBookEnergy = 7;
        lesson.ReportShare = true;
        lesson.MyVoice = "v.wav";
        lesson.MyLearnBookImg = "b.jpg";
        lesson.Report_State = 2;
        lesson.UpdatePreferences();
        // Coins and Score are each written under two keys, TotalCoins and CIH.Coins, TotalScore
        // and HS. Lives and Health are not set here but are stored with their starting values 3
        // and 1.
        var package = Game.Player!;
        package.Coins = 8;
        package.Score = 9;
        package.CustomName = "Mo";
        package.CardSum = "KP_11,";
        package.GiftSum = "TB_11,";
        package.MaximumLevel = 12;
        package.ZuzuScore = 100;
        package.LastIntoLevelNumber = "1101";
        package.lastMonsterWorld = 3;
        package.UpdatePreferences();

        (string Key, string Text)[] expected =
        [
            ("P57.L1101.CIH.Coins", "2"), ("P57.L1101.HS", "3"), ("P57.L1101.ProgressBest", "0.5"), ("P57.L1101.SW", "5"),
            ("P57.L1101.TimeBest", "12.5"), ("P57.L1101.IsU", "1"), ("P57.L1101.IsUAS", "1"), ("P57.L1101.Watched", "1"),
            ("L1101.HSLP", "4"),
            ("P57.W11.IsU", "1"), ("P57.W11.Completed", "1"), ("P57.W11.At", "10"), ("P57.W11.ContinueLevel", "1101"), ("P57.W11.TBS", "5"),
            ("P57.W11.Rev", "1"), ("P57.W11.IT", "6"), ("P57.W11.LB", "7"), ("P57.W11.RSe", "1"), ("P57.W11.Imv", "v.wav"),
            ("P57.W11.lbi", "b.jpg"), ("P57.W11.report_state", "2"), ("P57.W11.HS", "0"), ("P57.W11.CIH.Coins", "0"),
            ("P57.TotalCoins", "8"), ("P57.CIH.Coins", "8"), ("P57.TotalScore", "9"), ("P57.HS", "9"), ("P57.Lives", "3"),
            ("P57.CIH.Lives", "3"), ("P57.Health", "1"), ("P57.CFH.Health", "1"), ("P57.CustomName", "Mo"), ("P57.CardSum", "KP_11,"),
            ("P57.GiftSum", "TB_11,"), ("P57.MaxLevel", "12"), ("P57.ZuzuScore", "100"), ("P57.LastIntoLevelNumber", "1101"),
            ("P57.lastMonsterWorld", "3"),
        ];
        // Reading as text checks the stored form too, such as "1" for true, and "nothing" tells a
        // missing key from an empty or zero value.
        Assert.Equal(expected, expected.Select(pair => (pair.Key, PreferencesFactory.GetString(pair.Key, "nothing"))));
    }

    /// <summary>
    /// Class type 1 puts the class id behind the P, even when it is -1. Class type 2 ignores the id
    /// and goes by the stage: 27 gives P3, 44 gives P2, and 1 and 7 give P0.
    /// </summary>
    [Theory]
    [InlineData(1, 57, 1, "P57.L1101.SW")]
    [InlineData(1, -1, 1, "P-1.L1101.SW")]
    [InlineData(2, 57, 27, "P3.L1101.SW")]
    [InlineData(2, 57, 1, "P0.L1101.SW")]
    [InlineData(2, 57, 44, "P2.L1101.SW")]
    [InlineData(2, 57, 7, "P0.L1101.SW")]
    public void Keys_begin_with_the_course_package(int classType, int classId, int stage, string key)
    {
        HomeCourseDataManger.Instance.curr_class_type = classType;
        HomeCourseDataManger.Instance.curr_price_id = stage;
        Global.userInfo.CurrentClassId = classId;
        var part = PartOf(Open(Lesson(11, Part(1))), 1101);

        part.StarsWon = 1;
        part.UpdatePreferences();

        Assert.Equal(1, PreferencesFactory.GetInt(key));
    }

    [Fact]
    public void What_was_reached_once_stays_and_defaults_leave_no_key()
    {
        var lesson = Open(Lesson(11, Part(1)));
        lesson.Completed = true;
        // Taking completion back has no effect; once reached it stays.
        lesson.Completed = false;
        Assert.True(lesson.Completed);

        lesson.MyVoice = "v.wav";
        lesson.MyVoice = "";
        lesson.UpdatePreferences();
        // A text set back to empty leaves no key behind, and neither does IsUnlocked, which was
        // not touched.
        Assert.False(PreferencesFactory.HasKey("P57.W11.Imv"));
        Assert.False(PreferencesFactory.HasKey("P57.W11.IsU"));
    }

    [Fact]
    public void Progress_is_read_again_when_the_lesson_is_opened_again()
    {
        var part = PartOf(Open(Lesson(11, Part(1), Part(2))), 1102);
        Solve(part);
        // Star 3 is the bit 1 << 2, so StarsWon is 4 below; the high score of 3 and Watched come
        // from Solve.
        part.StarWon(3, true);
        part.UpdatePreferences();

        // Opening the lesson again must read the part from the store, so this fails if the values
        // lived just in the first objects.
        part = PartOf(Open(Lesson(11, Part(1), Part(2))), 1102);

        Assert.Equal((3, 4, true), (part.HighScore, part.StarsWon, part.Watched));
    }
}
