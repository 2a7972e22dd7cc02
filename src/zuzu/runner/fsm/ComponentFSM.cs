using Stage;

namespace FendrelFSM;

/// <summary>A machine on an object: it starts with its first frame and takes its steps from the stage.</summary>
public class ComponentFSM : Component, IFSM
{
    private readonly BFSM fsm = new();

    public float ManualUpdateFrequency { get => fsm.ManualUpdateFrequency; set => fsm.ManualUpdateFrequency = value; }
    public string MachineName { get => fsm.MachineName; set => fsm.MachineName = value; }
    public virtual OrderedDictionary<Type, IState> States { get => fsm.States; set => fsm.States = value; }
    public IState? CurrentState { get => fsm.CurrentState; set => fsm.CurrentState = value; }
    public IState? InitialState { get => fsm.InitialState; set => fsm.InitialState = value; }
    public IState? NextState { get => fsm.NextState; set => fsm.NextState = value; }
    public IState? PreviousState { get => fsm.PreviousState; set => fsm.PreviousState = value; }

    /// <summary>Gives the timed steps, while there are any.</summary>
    public Routine? ManualRoutine { get; private set; }

    public virtual void AddStates() { }

    public void Initialize()
    {
        this.Prepare(this).Enter();
        StartManualExecute();
    }

    /// <summary>Sets the seconds between timed steps, from the next wait on.</summary>
    public void SetUpdateFrequency(float seconds)
    {
        ManualUpdateFrequency = seconds;
        StartManualExecute();
    }

    public void StartManualExecute()
    {
        if (ManualUpdateFrequency <= 0 || ManualRoutine is { Running: true })
            return;
        ManualRoutine = Engine.Start(ManualExecute(), this);
        this.OnManualExecute();
    }

    public void StopManualExecute()
    {
        ManualRoutine?.Stop();
        ManualRoutine = null;
    }

    protected override void OnFirstFrame() => Initialize();

    protected override void OnFrame() => this.OnExecute();

    protected override void OnFixedStep() => this.OnPhysicsExecute();

    /// <summary>The steps after the first, which is taken once the routine is known: it may set the period itself.</summary>
    private IEnumerator<Wait> ManualExecute()
    {
        while (true)
        {
            yield return Wait.Seconds(ManualUpdateFrequency);
            this.OnManualExecute();
        }
    }
}
