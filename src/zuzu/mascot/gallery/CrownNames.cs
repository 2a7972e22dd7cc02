using Stage;

namespace Zuzu;

/// <summary>Lets the mascot name its five crowns, one after another.</summary>
public sealed class CrownNames : Component
{
    private ZuzuLevel level;

    [Stored(Required = true)]
    public VavarAvur Room { get; set; } = null!;

    public void SayNext()
    {
        if (!Room.canClick)
            return;
        level = level == ZuzuLevel.钻石 ? ZuzuLevel.黑铁 : level + 1;
        Room.PlayVoied(VavarAvur.ReadLevel(level));
    }
}
