using Stage;

namespace Zuzu;

/// <summary>Limits how often the screen is drawn, each time that it is enabled.</summary>
public sealed class MaxFPS : Component
{
    public int maxFPS = Clock.FramesASecond;

    protected override void OnShown()
    {
        Engine.MostPictures = maxFPS;
        Enabled = false;
    }
}
