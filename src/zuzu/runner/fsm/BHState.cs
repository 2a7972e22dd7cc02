namespace FendrelFSM;

/// <summary>A state with states of its own, which begin afresh each time it is entered.</summary>
public class BHState : BState, IHState
{
    public virtual OrderedDictionary<Type, IState> States { get; set; } = [];
    public IState? InitialState { get; set; }
    public IState? PreviousState { get; set; }
    public IState? CurrentState { get; set; }
    public IState? NextState { get; set; }
    public string MachineName { get; set; } = "";
    public float ManualUpdateFrequency { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        this.Prepare(SuperMachine);
    }

    public override void Enter()
    {
        base.Enter();
        this.SetInitialStateToCurrentState();
        CurrentState?.Enter();
    }

    public override void Exit()
    {
        CurrentState?.Exit();
        base.Exit();
    }

    public override void Execute() => this.OnExecute();

    public override void ManualExecute() => this.OnManualExecute();

    public override void PhysicsExecute() => this.OnPhysicsExecute();

    public virtual void AddStates() { }

    // The timed steps come from the outermost machine.
    public void StartManualExecute() { }

    public void StopManualExecute() { }
}
