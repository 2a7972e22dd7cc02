namespace Zuzu;

/// <summary>When an <see cref="AtWillDragManager"/> is solved. The last three leave that to their owner.</summary>
public enum CompleteStyle
{
    /// <summary>So many pieces are placed.</summary>
    moveCount = 0,

    /// <summary>Every slot of a group holds a piece of its style.</summary>
    movePos = 1,
    balance = 2,

    /// <summary>The pieces of each group are kept in a list.</summary>
    targetSum = 3,
    emptyState = 4,
}
