using Stage;

namespace Zuzu;

/// <summary>Like pieces of an <see cref="AtWillDragManager"/>.</summary>
[Record]
public sealed class DragStyleInfo
{
    /// <summary>What is copied; on a balance the weight itself.</summary>
    public SceneObject instantiateObj = null!;

    public int needNumber = 1;

    /// <summary>The pile that they wait in, and the slots that they are right for.</summary>
    public int templateItemsStyle;
}
