using Stage;

namespace Zuzu;

/// <summary>Has a figure play one clip now and then.</summary>
public sealed class SkeletonLoop : Component
{
    public string LoopAniName = "";

    /// <summary>Seconds before each time.</summary>
    public int LoopAniTime = 10;

    [Child("")] private Puppet figure = null!;

    protected override void OnFirstFrame()
    {
        if (LoopAniName != "")
            Engine.Motions.Repeat(LoopAniTime, LoopAniTime, () => figure.Play(LoopAniName));
    }
}
