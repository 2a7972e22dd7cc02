/*
 * Plays a part of a lesson as a newly joined child, uploads the progress, starts again and checks
 * that everything is back. After a plain restart the progress comes from what the device kept; on
 * a new device the child has to log in and download it first. Open is called before and after, and
 * rebuilds the game each time for the course in Global.userInfo.
 */
using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public sealed class OtherDeviceTest : SmallSchoolTest
{
    /// <summary>
    /// Lesson number 3 gives its parts the numbers 301 and 302, which the checks below ask for.
    /// </summary>
    private static readonly WorldInfo lesson = new(JsonData.Parse("""
        {"id":1,"number":3,"price_id":1,"all_levels":[{"number":1,"scoretarget":5},{"number":2,"scoretarget":5}]}
        """)!);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_child_finds_everything_again_after_a_restart_and_on_another_device(bool isOther)
    {
        var child = await Join();
        Assert.True(Hear<bool>(done => HomeCourseDataManger.Instance.get_home_course_show(() => done(true), false)));
        var course = Global.userInfo.CurrentClassId;
        // -1 stands for no course; without one, the progress would not belong to any course.
        Assert.NotEqual(-1, course);

        var (world, game) = Open();
        game.Levels.Selected!.Score = 4;
        game.Levels.Selected.StarWon(1, true);
        game.Levels.Selected.UpdatePreferences();
        game.Player!.AddCoins(7);
        game.Player.UpdatePreferences();
        // Finishing 301 unlocks 302 and notes it as the part to continue with. This must come
        // before the upload, or the other device would not learn of it.
        GameHelper.ProcessCurrentLevelComplete(false);
        Assert.True(Hear<bool>(done => PreferencesFactory.UploadData(done)));

        if (isOther)
        {
            StartOnNewDevice();
            Become(child);
            Assert.True(Hear<bool>(PreferencesFactory.DownLoadData));
        }
        else
            StartApp();

        Assert.Equal(course, Global.userInfo.CurrentClassId);
        (world, game) = Open();
        // One star was won, but the first star counts twice, hence 2.
        Assert.Equal((4, 2, 7), (game.Levels.GetItem(301)!.HighScore, game.Levels.GetItem(301)!.StarsWonCount, game.Player!.Coins));
        Assert.Equal((302, true), (world.ContinueLevel, game.Levels.GetItem(302)!.IsUnlocked));
    }

    /// <summary>Opens the list of parts of the lesson.</summary>
    private static (CustomWorld, GameManager) Open()
    {
        // Engine.Current is read on each call, so the shelves go to the engine that is current
        // after the restart. The scope's template must be copied before InitGameData fills the
        // game.
        var library = Engine.Current.Library;
        library.Add(Templates.Shelf);
        library.Add(new TextShelf(("scenes/loading.xml", "<Scene name=\"loading\"/>")));
        library.Template("GameScope_New").Copy();
        DataManager.Instance.InitGameData(3, lesson, Global.userInfo.CurrentClassId, isComplete: true, classtype: 0);
        return ((CustomWorld)GameManager.Instance!.Worlds.Selected!, GameManager.Instance);
    }
}
