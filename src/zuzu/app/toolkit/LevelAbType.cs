namespace Zuzu;

/// <summary>Which parts of a lesson are meant.</summary>
public enum LevelAbType
{
    Common = 0,

    /// <summary>The challenges of the monster house.</summary>
    Monster = 1,
}
