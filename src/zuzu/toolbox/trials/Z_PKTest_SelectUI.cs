/*
 * One click on beginGame copies the dropdowns' choices into the game manager's test fields, then
 * shows the matching track and hides hideObj.
 */
using Stage;

namespace Zuzu;

/// <summary>Lets a developer choose which race of the contest begins.</summary>
public sealed class Z_PKTest_SelectUI : SingleFramework<Z_PKTest_SelectUI>
{
    public Dropdown matchIsTest = null!, matchSelect = null!, gradeSelect = null!, scoreSelect = null!, matchStateSelect = null!;
    public Button beginGame = null!;
    public SceneObject hideObj = null!;

    protected override void OnFirstFrame() => beginGame.Clicked.Add(Begin);

    private void Begin()
    {
        var (game, match) = (PKA_GameMgr.Instance, (MatchType)matchStateSelect.Chosen);
        game.Test_Grade = gradeSelect.Chosen;
        game.isTest_Training = matchSelect.Chosen == 0;
        // Choices count from 0 and scores from 1, so the third entry gives 3.
        game.Test_Score = scoreSelect.Chosen + 1;
        // An index outside the enum becomes combo_0, so TrackOf below gets a defined value.
        game.Test_matchType = Enum.IsDefined(match) ? match : MatchType.combo_0;
        game.isTest = matchIsTest.Chosen == 0;
        game.TrackOf(game.Test_matchType, game.isTest_Training).Visible = true;
        hideObj.Visible = false;
    }
}
