/*
 * Follows the choice of the next scene and the next part when a part has been completed. The
 * constructor opens a lesson of four parts and gives each one scene names of its own. A test then
 * selects a part, calls the tool kit and compares the scene to load with the part now selected.
 */
using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>A lesson of an ordinary part, two challenges and another ordinary part.</summary>
public sealed class SceneFlowTest : KitTest
{
    private readonly CustomWorld lesson;

    public SceneFlowTest()
    {
        lesson = Open(Lesson(11, Part(1101), Part(1102, leveltype: 1), Part(1103, leveltype: 1), Part(1104)));
        // The part's number is in both names, so a result tells which part and which field it came
        // from.
        foreach (var part in lesson.Levels!.OfType<CustomLevel>())
            (part.nextscenename, part.NextSceneNameOverMonsterHouse) = ($"After{part.number}", $"Beyond{part.number}");
    }

    /// <summary>
    /// The scene comes from the part just finished, while the selection moves on. The last part,
    /// 1104, has no successor: it stays selected and the scene is the last menu.
    /// </summary>
    [Theory]
    [InlineData(1101, "MainPage", "After1101", 1102)]
    [InlineData(1102, "MainPage", "After1102", 1103)]
    [InlineData(1104, "MainParts", "MainPage", 1104)]
    [InlineData(1104, "MonsterHouse", "MonsterHouse", 1104)]
    public void A_part_leads_to_the_next_one_or_back_to_the_menu(int part, string menu, string scene, int selected)
    {
        Global.setting.lastMenuSceneName = menu;
        Game.Levels.SetSelected(part);

        ToolKit.nextSceneWithLevelComplete(true, false);
        ToolKit.nextSceneWithLevelComplete(true, false); // an impatient second press changes nothing

        Assert.Equal((scene, selected), (ToolKit.loadName, Game.Levels.Selected!.number));
    }

    [Fact]
    public void After_a_challenge_the_others_can_be_left_out()
    {
        Game.Levels.SetSelected(1102);
        // Leaving 1102 skips the challenge 1103 and selects 1104, but the scene is still named by
        // 1102.
        ToolKit.nextSceneOverMonsterHouse();
        Assert.Equal(("Beyond1102", 1104), (ToolKit.loadName, Game.Levels.Selected!.number));
    }
}
