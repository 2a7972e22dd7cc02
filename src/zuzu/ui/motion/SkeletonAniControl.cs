using Stage;

namespace Zuzu;

/// <summary>Has a figure play a row of clips, and begin again after every period.</summary>
public sealed class SkeletonAniControl : Component
{
    public float LoopTime = 1;
    public List<string> allAni = [];

    [Child("")] private Puppet figure = null!;

    protected override void OnFirstFrame() => Engine.Motions.Repeat(0, LoopTime, PlayAll);

    private void PlayAll()
    {
        figure.Stop();
        foreach (var clip in allAni)
            figure.Queue(clip);
    }
}
