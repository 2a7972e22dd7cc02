/*
 * Conditions on the player's numbers: each supplies the current one, or null without a player, and
 * leaves the evaluation to its base class.
 */
namespace Zuzu;

public class GameConditionPlayerCoins : GameConditionInt
{
    protected override int? Actual => Player?.Coins;
}

public class GameConditionPlayerScore : GameConditionInt
{
    protected override int? Actual => Player?.Score;
}

public class GameConditionPlayerLives : GameConditionInt
{
    protected override int? Actual => Player?.Lives;
}

public class GameConditionPlayerHealth : GameConditionFloat
{
    protected override float? Actual => Player?.Health;
}
