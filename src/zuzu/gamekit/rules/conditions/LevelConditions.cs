/*
 * Conditions on the level's coins, score and unlocked state.
 */
namespace Zuzu;

public class GameConditionLevelCoins : GameConditionInt
{
    protected override int? Actual => Level?.Coins;
}

public class GameConditionLevelScore : GameConditionInt
{
    protected override int? Actual => Level?.Score;
}

public class GameConditionLevelUnlocked : GameConditionBool
{
    /// <summary>
    /// Without a level the left side is null, which equals neither true nor false.
    /// </summary>
    public override bool Evaluate() => Level?.IsUnlocked == Value;
}
