namespace Stage;

/// <summary>Hangs straight down, however the object that it stands in is turned.</summary>
public sealed class Plumb : Component
{
    protected internal override void OnLateFrame()
    {
        if (Object.WorldTurn != 0)
            Object.WorldTurn = 0;
    }
}
