using Stage;

namespace Zuzu;

/// <summary>A place that takes each <see cref="DragItem"/> of its id.</summary>
public sealed class PutDownItem : Component
{
    public int ItemId;

    /// <summary>Holds one at a time.</summary>
    public bool isPutOnly = true;

    /// <summary>One sits on it.</summary>
    public bool isPutDown;
}
