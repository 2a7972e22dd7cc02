using Stage;

namespace Zuzu;

/// <summary>Does something at the moment of its life that the scene names.</summary>
public abstract class RunOnState : Component
{
    public RunType Run;

    /// <summary>Seconds between two runs, when they are periodic.</summary>
    public float RunPeriod = 1;

    private double sinceRun;

    public enum RunType
    {
        OnCreated = 0,
        OnShown = 1,
        OnFirstFrame = 2,
        OnFrame = 3,
        Periodically = 100,
    }

    public abstract void RunMethod();

    protected override void OnCreated() => RunIf(RunType.OnCreated);

    protected override void OnShown() => RunIf(RunType.OnShown);

    protected override void OnFirstFrame() => RunIf(RunType.OnFirstFrame);

    protected override void OnFrame()
    {
        RunIf(RunType.OnFrame);
        sinceRun += Clock.Step;
        if (sinceRun < RunPeriod)
            return;
        sinceRun -= RunPeriod;
        RunIf(RunType.Periodically);
    }

    private void RunIf(RunType now)
    {
        if (Run == now)
            RunMethod();
    }
}
