using Stage;

namespace Zuzu;

/// <summary>Leaves the scene when the timeline on its object has halted; that must play from the start.</summary>
public abstract class MovieEnding : Component
{
    public Timeline? director { get; private set; }

    protected abstract void Leave();

    protected sealed override void OnFirstFrame() => director = Get<Timeline>();

    protected sealed override void OnFrame()
    {
        if (director is not { Halted: true })
            return;
        Enabled = false;
        Leave();
    }
}
