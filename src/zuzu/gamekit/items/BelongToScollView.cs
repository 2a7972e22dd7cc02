namespace Zuzu;

/// <summary>The list of a lesson's page that a part stands in.</summary>
public enum BelongToScollView
{
    Common = 0,

    /// <summary>Challenges of the monster house.</summary>
    Monster = 1,

    /// <summary>The last page of a lesson.</summary>
    Summary = 2,
}
