using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The path is two stretches: the next one docks, both slide under the roles, and they change places unseen.</content>
public sealed partial class OX_SceneMgr
{
    private const double OpeningSlide = 2.8, DockSeconds = 1, DropSeconds = 1.5, QuestionAfter = 1.5;
    private const float RunningDrift = 3.5f, RestingDrift = 1.5f;

    /// <summary>Where the next stretch waits, where it docks, and where that of a new level drops from.</summary>
    private static readonly Vector2 path1Pos = new(33.6f, 5.82f), path1Pos2 = new(22.58f, 4.05f), path1Pos3 = new(22.58f, 24.83f);

    public BGMoveItem[] BGMoveItems = [];

    [Child("Game2D/Paths")] private OX_PathItem[] paths = null!;

    private Motion? groundSliding, nextSliding;

    /// <summary>The stretch that carries the roles, and the next one.</summary>
    public IReadOnlyList<OX_PathItem> list_pathItem => paths;

    /// <summary>The seconds that a slide takes.</summary>
    public float BgMoveTimer { get; } = 2;

    private SceneObject Ground => paths[0].Object;
    private SceneObject Next => paths[1].Object;

    private void PathMoveFun(Action docked, Action underWay)
    {
        Dock(path1Pos, DockSeconds).Then(() => Cross(docked, underWay, () => Drift(RestingDrift)));
        Drift(RunningDrift);
    }

    private void RisePathFun(Action docked, Action underWay)
    {
        var look = Questions.nowLevel - 1;
        Hud.RiseBgItem();
        Dock(path1Pos3, DropSeconds).Then(() => Cross(docked, underWay, () => paths[0].SetSprite(look)));
        paths[1].SetSprite(look);
    }

    /// <summary>Waits count real time and slides game time, so after a stall the last slide may still be under way.</summary>
    private Motion Dock(Vector2 from, double seconds)
    {
        groundSliding?.Complete();
        nextSliding?.Complete();
        Next.At = from;
        return Next.MoveTo(path1Pos2, seconds).Ease(Easing.Linear);
    }

    private void Cross(Action docked, Action underWay, Action crossed)
    {
        docked();
        if (Questions.list_clipTipIndexs.Contains(Questions.nowLvQuestionCount))
            PlayOxTipClip();
        Slide(BgMoveTimer, crossed);
        this.Later(QuestionAfter, underWay);
    }

    private void Slide(double seconds, Action then)
    {
        groundSliding = Ground.MoveTo(-path1Pos2, seconds).Ease(Easing.Linear);
        nextSliding = Next.MoveTo(Vector2.Zero, seconds).Ease(Easing.Linear).Then(() =>
        {
            (Ground.At, Next.At) = (Vector2.Zero, path1Pos);
            then();
        });
    }

    private void Drift(float speed) => Array.ForEach(BGMoveItems, item => item.normalSpeed = speed);
}
