using Stage;

namespace Zuzu;

// The states that both modes have.

/// <summary>Runs to a target; the faster, the more it looks like flying.</summary>
public abstract class PKA_RunState<T>(string clip = "run") : RacerState<T>(clip) where T : PKA_Role
{
    protected abstract bool HasArrived { get; }

    /// <summary>What it does at its target while the race is on or over.</summary>
    protected abstract PK_RoleStateType Next { get; }

    public override void PhysicsExecute()
    {
        if (!HasArrived)
        {
            if (PKA_Race.IsOver)
                Owner.ChangeState(PK_RoleStateType.defeated);
            else
                GoOn();
        }
        else if (PKA_Race.State == GameStateType.Prepare)
            ReachStart();
        else
            Owner.ChangeState(PKA_Race.IsOver && Next != PK_RoleStateType.victory ? PK_RoleStateType.defeated : Next);
    }

    protected virtual void GoOn()
    {
    }

    protected virtual void ReachStart() => Owner.ChangeState(PK_RoleStateType.idle);

    protected override void Animate(Puppet figure, string usualClip)
    {
        if (usualClip != "run" || Owner.SpeedLevel <= 1)
            base.Animate(figure, usualClip);
        else if (Owner.SpeedLevel == PKA_Role.TopSpeed)
            Owner.Fly();
        else
            base.Animate(figure, "run-jiasu");
    }
}

/// <summary>Waits at a question; at top speed it goes on flying.</summary>
public abstract class PKA_StandRunState<T>() : RacerState<T>("run-yuandijiaoji") where T : PKA_Role
{
    public override void PhysicsExecute()
    {
        if (PKA_Race.IsOver && !Owner.IsSuccess)
            Owner.ChangeState(PK_RoleStateType.defeated);
    }

    protected override void Animate(Puppet figure, string usualClip)
    {
        if (Owner.SpeedLevel != PKA_Role.TopSpeed)
            base.Animate(figure, usualClip);
    }
}

/// <summary>A state that leaves the figure as it is, or moves it by itself.</summary>
public abstract class PKA_ActingState<T>() : RacerState<T>("") where T : PKA_Role
{
    protected abstract void Act();

    protected sealed override void Animate(Puppet figure, string usualClip) => Act();
}

public abstract class PKA_GoSkyState<T> : PKA_ActingState<T> where T : PKA_Role, IPKPlayer
{
    protected override void Act()
    {
        Owner.Fly();
        Owner.Play.GoToSky();
    }
}

public abstract class PKA_DownSkyState<T> : PKA_ActingState<T> where T : PKA_Role, IPKPlayer
{
    protected override void Act() => Owner.DownForSky();
}

/// <summary>The child's race is over: the keys go away.</summary>
public abstract class PKA_PlayerEndState<T>(string clip) : RacerState<T>(clip) where T : PKA_Role
{
    public override void Enter()
    {
        base.Enter();
        PKA_Race.Hud.All_butten_duner(false, null);
    }
}
