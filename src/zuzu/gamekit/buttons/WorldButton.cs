/*
 * Draws a lesson's button and takes the player into the lesson. SetupDisplay puts title, progress
 * marks and exercise marks over the base drawing, and stops early for an old package.
 * ClickUnlocked and GoToFirstScene both call Select first, because it sets the game's current
 * lesson and list of parts that later steps read.
 */
namespace Zuzu;

/// <summary>The button of a lesson, with what the child has done in it.</summary>
public class WorldButton() : GameItemButton<World>("World")
{
    /// <summary>
    /// An index among siblings, so it depends on the order of the objects in the template.
    /// </summary>
    private const int BehindThePicture = 13;

    public override void SetupDisplay()
    {
        base.SetupDisplay();
        if (GameItem is not CustomWorld lesson)
            return;
        var course = HomeCourseDataManger.Instance;
        Write("NumberName", $"第{DataManager.Instance.GetMainIndex(lesson.number)}课  {lesson.name}");
        Write("Name_New", lesson.storyname);
        if (lesson.number == Global.setting.LastIntoWorldNumber)
        {
            Show("Image_bgmask_s", true);
            if (!lesson.Completed)
                Object.FindDeep("Lock_unlock")?.SiblingIndex = BehindThePicture;
        }
        // A watched lesson shows Undone until it is complete, an unwatched one shows UnWatch, and
        // for a locked one neither mark is touched here.
        if (lesson.IsUnlocked && lesson.WorldIsWatch())
            Show("Undone", !lesson.WorldIsRealComplete());
        else if (lesson.IsUnlocked)
            Show("UnWatch", true);
        if (course.curr_class_type == CourseType.OldPackage)
            return;
        if (course.GetWorld_IsSpeak(lesson.id))
            Show("Exercise", true);
        else if (lesson.WorldIsRealComplete())
            Show("Record", true);
        // Replaces the numbered title written above with the bare name, so it must come after
        // that.
        if (course.worldisZJCP(lesson.id))
            Write("NumberName", lesson.name);
    }

    /// <summary>Opens the list of parts of a finished lesson; any other goes on where the child left it.</summary>
    public override void ClickUnlocked()
    {
        Select();
        if (GameItem is not CustomWorld)
            base.ClickUnlocked();
        else if (!ToolKit.isWorldFirstPlay)
            GameManager.LoadSceneWithTransitions("MainParts");
        else if (SelectionMode != GameItemButton.SelectionModeType.Select)
            GameHelper.Continue((World)GameItem!);
    }

    /// <summary>Begins the lesson with its first part.</summary>
    public void GoToFirstScene()
    {
        Select();
        // Reads the list that Select has just put in place; an empty list, or a first item that is
        // no CustomLevel, throws.
        GameHelper.OpenPart((CustomLevel)GameManager.Instance!.Levels.Items[0]);
    }

    private void Select()
    {
        var (game, lesson) = (GameManager.Instance!, (World)GameItem!);
        // A lesson whose Levels is null leaves the game's current list as it was.
        game.Levels = lesson.Levels ?? game.Levels;
        game.Worlds.Selected = lesson;
        PreferencesFactory.Save();
    }
}
