using Stage;

namespace Zuzu;

/// <summary>A place in a list of actions.</summary>
public class GameActionReference : RuleReference<GameAction>;

/// <summary>A place in a list of conditions.</summary>
public class GameConditionReference : RuleReference<GameCondition>;

public abstract class RuleReference<T> : Holder<T> where T : GameRule
{
    /// <summary>A number for authors to know it by.</summary>
    public int Identifier;
}
