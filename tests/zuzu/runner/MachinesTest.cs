using Stage;
using Tests.Stage;

namespace Tests.Zuzu.Runner;

public sealed class MachinesTest : StageTest
{
    private static readonly List<string> heard = [];

    public MachinesTest() => heard.Clear();

    [Fact]
    public void AChangeLeavesAndEntersAlsoTheSameState()
    {
        var machine = new Day();
        machine.Initialize();
        machine.ChangeState<Walk>();
        machine.ChangeState<Sit>();
        machine.GoToPreviousState();
        Assert.Equal(["Day +Walk", "-Walk to Walk", "Day +Walk", "-Walk to Sit", "Day +Sit", "-Sit to Walk", "Day +Walk"], heard);
        Assert.True(machine.IsCurrentState<Walk>() && machine.IsPreviousState<Sit>() && !machine.IsCurrentState<Noted>());
        Assert.Throws<InvalidCastException>(machine.GetCurrentState<Sit>);
    }

    [Fact]
    public void WhatIsMissingIsNamedAndChangesNothing()
    {
        Assert.StartsWith("\nBFSMInitial state not specified.", Assert.Throws<InvalidOperationException>(new BFSM().Initialize).Message);
        var machine = new Day();
        machine.Initialize();
        machine.RemoveState<Sit>();
        Assert.StartsWith("\nSit could not be found", Assert.Throws<InvalidOperationException>(machine.ChangeState<Sit>).Message);
        Assert.Equal(["Day +Walk"], heard);
        Assert.True(machine.IsCurrentState<Walk>());
    }

    [Fact]
    public void AStateWithStatesBeginsAfreshEachTime()
    {
        var machine = new Day();
        machine.Initialize();
        var trip = machine.GetState<Trip>();
        machine.ChangeState<Trip>();
        trip.ChangeState<Walk>();
        heard.Clear();
        machine.OnManualExecute();
        machine.ChangeState<Trip>();
        Assert.Equal(["tick", "-Walk to ", "Trip +Sit"], heard);
        Assert.Same(machine, trip.GetState<Sit>().SuperMachine);
    }

    [Fact]
    public void AComponentKeepsOneTimerHoweverOftenItsPeriodIsSet()
    {
        var machine = Engine.Scenes.Make("Clockwork").Add<Clockwork>();
        Frames(150);
        machine.SetUpdateFrequency(1);
        Assert.Equal(2, Ticks());
        machine.StopManualExecute();
        Frames(120);
        Assert.Equal(2, Ticks());
        machine.SetUpdateFrequency(0.5f);
        Frames(70);
        Assert.Equal(5, Ticks());

        static int Ticks() => heard.Count(line => line == "tick");
    }

    private class Noted : BState
    {
        public override void Enter() => heard.Add($"{Machine.MachineName} +{StateName}");

        public override void Exit() => heard.Add($"-{StateName} to {Machine.NextState?.StateName}");

        public override void ManualExecute() => heard.Add("tick");
    }

    private sealed class Walk : Noted;

    private sealed class Sit : Noted;

    private sealed class Trip : BHState
    {
        public override void AddStates()
        {
            this.AddState<Walk>();
            this.AddState<Sit>();
            this.SetInitialState<Sit>();
        }
    }

    private sealed class Day : BFSM
    {
        public override void AddStates()
        {
            this.AddState<Walk>();
            this.AddState<Sit>();
            this.AddState<Trip>();
            this.SetInitialState<Walk>();
        }
    }

    private sealed class Clockwork : ComponentFSM
    {
        public override void AddStates()
        {
            SetUpdateFrequency(1);
            this.AddState<Walk>();
            this.SetInitialState<Walk>();
        }
    }
}
