/*
 * Changes the coins, score, health or lives of the current player by an amount that each class
 * presets. Without a player nothing changes, and GameRule logs it once. The level actions for
 * coins and score build on GameActionChange too.
 */
namespace Zuzu;

/// <summary>Changes something by an amount.</summary>
public abstract class GameActionChange<T>(T amount) : GameAction
{
    /// <summary>
    /// Added to the present value, never put in its place, so a loss needs a negative amount.
    /// </summary>
    public T Amount = amount;
}

public class GameActionChangePlayerCoins() : GameActionChange<int>(1)
{
    protected override void Execute(bool isStart) => Player?.AddCoins(Amount);
}

public class GameActionChangePlayerScore() : GameActionChange<int>(1)
{
    protected override void Execute(bool isStart) => Player?.AddPoints(Amount);
}

/// <summary>
/// Takes health away by default, as GameActionChangePlayerLives does with lives.
/// </summary>
public class GameActionChangePlayerHealth() : GameActionChange<float>(-0.1f)
{
    protected override void Execute(bool isStart) => Player?.Health += Amount;
}

public class GameActionChangePlayerLives() : GameActionChange<int>(-1)
{
    protected override void Execute(bool isStart)
    {
        if (Player is not { } player)
            return;
        U.Log($"{player.Lives} {Amount}");
        player.Lives += Amount;
        // Reads Lives back after the setter: with 3 lives and -1, the log shows "3 -1" and then "2
        // -1" if the setter stores the sum as it is.
        U.Log($"{player.Lives} {Amount}");
    }
}
