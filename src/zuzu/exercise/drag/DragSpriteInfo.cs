using Stage;

namespace Zuzu;

/// <summary>A piece of a <see cref="DragManager"/> and where it belongs.</summary>
[Record]
public sealed class DragSpriteInfo
{
    /// <summary>The grid, and the cell in it.</summary>
    public int Grid_id;
    public int index_ofGridId;

    /// <summary>Its picture; without one only what stands in its waiting place is seen.</summary>
    public string sprite_name = "";

    /// <summary>Its length, where lengths add up.</summary>
    public int templateItemNum;
}
