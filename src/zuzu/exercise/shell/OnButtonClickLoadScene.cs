namespace Zuzu;

/// <summary>Skips: to the next place of the story, or past the part. Only for children who know the lesson.</summary>
public sealed class OnButtonClickLoadScene : OnButtonClick
{
    public TimelineJump? mainTimelineJumps;
    public List<TimelineJump> timelineJumps = [];

    public override void OnClick()
    {
        if (mainTimelineJumps is not { timeline: { } story } jumps)
        {
            GameOver.Continue();
            return;
        }
        if (story.Paused)
            return;
        if (story.Time > jumps.times.LastOrDefault())
            GameOver.Continue();
        jumps.Jump();
        Engine.Motions.Call(0.1, () => timelineJumps.FindAll(static jump => jump.timeline is { Object.Showing: true }).ForEach(static jump => jump.Jump()));
    }

    /// <summary>All jumps are made by <see cref="OnClick"/>; an older scene may still be bound to this as well.</summary>
    public static void JumpTimeline()
    {
    }

    protected override void OnCreated()
    {
        if (GameManager.Instance is not { Worlds.Selected: { } lesson, Levels.Selected: { } part } game)
        {
            Object.Visible = false;
            return;
        }
        if (part.ismonster)
            Global.setting.lastMonsterWorld = lesson.number;
        else
            Global.setting.LastIntoWorldNumber = lesson.number;
        Object.Visible = Global.IsGm() || (part.ismonster ? IsChallengeKnown((CustomLevel)part) : IsLessonKnown(game, lesson));
    }

    protected override void OnShown()
    {
        base.OnShown();
        Object.Visible &= GameManager.Instance?.Levels.Selected is not CustomLevel { belongToScollViewIndex: BelongToScollView.Summary };
    }

    private static bool IsLessonKnown(GameManager game, World lesson) =>
        !ToolKit.isWorldFirstPlay && game.Player!.CardSum.Split(',').Contains($"KP_{lesson.number}");

    private static bool IsChallengeKnown(CustomLevel part) => part.scoretarget == 0 ? !part.Watched : part.HighScore > 0;
}
