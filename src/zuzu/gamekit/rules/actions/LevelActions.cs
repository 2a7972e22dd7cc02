/*
 * Changes the coins, score or stars of the selected level, or ends the one being played. The first
 * three reach it through GameRule.Level, ending goes through LevelManager; if either is missing,
 * the action logs that once and does nothing.
 */
namespace Zuzu;

/// <summary>
/// Adds one coin unless Amount is set otherwise.
/// </summary>
public class GameActionChangeLevelCoins() : GameActionChange<int>(1)
{
    protected override void Execute(bool isStart) => Level?.AddCoins(Amount);
}

public class GameActionChangeLevelScore() : GameActionChange<int>(1)
{
    protected override void Execute(bool isStart) => Level?.AddPoints(Amount);
}

public class GameActionWinStar : GameAction
{
    public int StarNumber = 1;

    protected override void Execute(bool isStart) => Level?.StarWon(StarNumber, true);
}

/// <summary>Ends the part that is played.</summary>
public abstract class GameActionEndLevel(bool isWon) : GameAction
{
    protected override void Execute(bool isStart) => Needed(LevelManager.Instance)?.GameOver(isWon, 0);
}

public class GameActionWinLevel() : GameActionEndLevel(isWon: true);
public class GameActionLoseLevel() : GameActionEndLevel(isWon: false);
