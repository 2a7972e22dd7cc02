/*
 * Draws a part's button from its saved state and points a finger at it when the player has yet to
 * learn it. SetupDisplay lets the base class draw first, then adds the stars, and for a
 * CustomLevel also the caption, the one-time star motion and the guide. What has been shown or
 * opened is kept as flags and lists in PreferencesFactory. A press writes the same first-part flag
 * that the guide reads, so opening one part of the selected lesson ends the pointing for its first
 * part as well.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The button of a part, with its stars and the finger that leads to the first one.</summary>
public class LevelButton() : GameItemButton<Level>("Level")
{
    private const int FirstChallenge = 608;

    public SceneObject? StarsWonSceneObject => Object.FindDeep("StarsWon");
    public SceneObject? Star1WonSceneObject => Object.FindDeep("Star1Won");
    public SceneObject? Star1NotWonSceneObject => Object.FindDeep("Star1NotWon");
    public SceneObject? Star2WonSceneObject => Object.FindDeep("Star2Won");
    public SceneObject? Star2NotWonSceneObject => Object.FindDeep("Star2NotWon");
    public SceneObject? Star2HalfWonSceneObject => Object.FindDeep("Star2HalfWon");
    public SceneObject? Star3WonSceneObject => Object.FindDeep("Star3Won");
    public SceneObject? Star3NotWonSceneObject => Object.FindDeep("Star3NotWon");
    public SceneObject? Star3HalfWonSceneObject => Object.FindDeep("Star3HalfWon");
    public SceneObject? Star4WonSceneObject => Object.FindDeep("Star4Won");
    public SceneObject? Star4NotWonSceneObject => Object.FindDeep("Star4NotWon");

    /// <summary>
    /// Taken from the selected lesson, not from the button's own item, so a lesson has to be
    /// selected before a CustomLevel is drawn or pressed; without one this throws.
    /// </summary>
    private static int Lesson => GameManager.Instance!.Worlds.Selected!.number;

    /// <summary>The flags of the guides belong to the course package.</summary>
    private static string Package => GameManager.Instance!.Player!.number is var number and not 0 ? $"p{number}." : "";

    /// <summary>
    /// For player 7 and lesson 6 the key is "p7.LevelClickOnTheLearning_601"; player 0 gets it
    /// without the prefix.
    /// </summary>
    private static string FirstPartGuide => $"{Package}LevelClickOnTheLearning_{Lesson}01";

    public override void SetupDisplay()
    {
        base.SetupDisplay();
        // The pattern also fails for a null item, so a button that has no item yet skips the
        // stars.
        if (GameItem is Level { scoretarget: > 0 } scored)
            ShowStars(scored);
        if (GameItem is not CustomLevel part)
            return;
        Write("Text_Play", part.HighScore > 0 && part.Watched ? "去练习" : "去学习");
        // The score has to be tested first: IsFirst uses up its flag when asked, and the motion
        // would be lost if that happened before there was a score.
        if (part.HighScore > 0 && IsFirst($"{Package}StarsWonSceneObject_First{part.number}"))
            StarsWonSceneObject?.All<StoredMotion>().ForEach(static motion => motion.Play());
        GuideTo(part);
    }

    public override void ClickUnlocked()
    {
        // Noted before the base class acts on the press, so the flags are already written when it
        // does.
        if (GameItem is CustomLevel part)
            NoteOpened($"{part.number}");
        base.ClickUnlocked();
    }

    private void NoteOpened(string number)
    {
        if (Global.userInfo.StudyStage == "幼升小" && Global.setting.NewUpdateGuideBo)
        {
            NoteIn("Levels_New", number);
            NoteIn("Levels_Update", number);
        }
        Show("Obj_Tip", false);
        PreferencesFactory.SetBool(FirstPartGuide, true);
        if (number.Contains("01"))
            Global.needWorldNameBroadcast = true;
    }

    /// <summary>Four stars are drawn for six that can be won: the middle two fill by halves.</summary>
    private void ShowStars(Level part)
    {
        StarsWonSceneObject?.Visible = part.IsUnlocked && part.HighScore > 0;
        // A single step serves as both half and full here, so there is no half picture.
        Draw(1, 1, Star1WonSceneObject, Star1NotWonSceneObject);
        Draw(2, 3, Star2WonSceneObject, Star2NotWonSceneObject, Star2HalfWonSceneObject);
        Draw(4, 5, Star3WonSceneObject, Star3NotWonSceneObject, Star3HalfWonSceneObject);
        Draw(6, 6, Star4WonSceneObject, Star4NotWonSceneObject);

        // With star 2 won and star 3 not, the second drawing shows only its half picture; once
        // star 3 is won it shows only the full one. Just one picture shows as long as the full
        // step is not won without the half step. Pictures that the template lacks are skipped.
        void Draw(int half, int full, SceneObject? won, SceneObject? notWon, SceneObject? halfWon = null)
        {
            won?.Visible = part.IsStarWon(full);
            notWon?.Visible = !part.IsStarWon(half);
            halfWon?.Visible = part.IsStarWon(half) && !part.IsStarWon(full);
        }
    }

    /// <summary>Points once at the first part of a lesson that is new, and at the first challenge of all.</summary>
    private void GuideTo(Level part)
    {
        var player = GameManager.Instance!.Player!;
        var challengeGuide = $"{Package}monsterLevelClickOnTheLearning_{FirstChallenge}";
        // Lesson 6 gives 601. The comma in the search text keeps lesson 6 from matching an entry
        // such as "KP_60,".
        var isFirstPart = part.number == Lesson * 100 + 1
            && !player.CardSum.Contains($"KP_{Lesson},") && !PreferencesFactory.GetBool(FirstPartGuide);
        // 608 can't equal a lesson number times 100 plus 1, so the two cases exclude each other
        // and the choice of flag at the end is unambiguous.
        var isFirstChallenge = part.number == FirstChallenge
            && !player.GiftSum.Contains($"TB_{Lesson},") && !PreferencesFactory.GetBool(challengeGuide);
        if (!isFirstPart && !isFirstChallenge)
            return;
        // Obj_Tip is switched on in both cases, but for a first part it starts at zero size.
        if (isFirstPart)
            Object.FindDeep("Obj_Tip")?.Scale = Vector2.Zero;
        Show("Obj_Tip", true);
        Show("fingerGuide", true);
        // Set when the finger is shown, not when the part is pressed, so the next SetupDisplay
        // returns early.
        PreferencesFactory.SetBool(isFirstPart ? FirstPartGuide : challengeGuide, true);
    }

    /// <summary>
    /// Answers and uses up the flag in one go: a flag that was never stored reads as true, and
    /// false is then written, so a second call with the same key returns false.
    /// </summary>
    private static bool IsFirst(string flag)
    {
        var isFirst = PreferencesFactory.GetBool(flag, true);
        PreferencesFactory.SetBool(flag, false);
        return isFirst;
    }

    /// <summary>
    /// Keeps numbers as text with a comma after each, as "601,602,". Whole entries are compared, so
    /// 60 is not taken for 601, and a number that is there already is not added twice.
    /// </summary>
    private static void NoteIn(string list, string number)
    {
        var noted = PreferencesFactory.GetString(list);
        if (!noted.Split(',').Contains(number))
            PreferencesFactory.SetString(list, $"{noted}{number},");
    }
}
