using Stage;

namespace Zuzu;

/// <summary>When it is over, or its timeline pauses in it, one movie makes way for the next.</summary>
public sealed class MovieControl : TimelineClip
{
    [Stored(Required = true)]
    public SceneObject? cmovie { get; set; }

    [Stored(Required = true)]
    public SceneObject? nmovie { get; set; }

    public void next()
    {
        cmovie!.Visible = false;
        nmovie!.Visible = true;
    }

    protected override void OnLeave()
    {
        if (Player is Timeline { Running: true, Held: false })
            next();
    }
}
