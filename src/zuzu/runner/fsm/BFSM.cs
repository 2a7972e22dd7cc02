namespace FendrelFSM;

/// <summary>A plain machine: whoever holds it gives it its steps.</summary>
public class BFSM : IFSM
{
    public float ManualUpdateFrequency { get; set; }
    public string MachineName { get; set; } = "";
    public virtual OrderedDictionary<Type, IState> States { get; set; } = [];
    public virtual IState? CurrentState { get; set; }
    public virtual IState? InitialState { get; set; }
    public virtual IState? NextState { get; set; }
    public virtual IState? PreviousState { get; set; }

    public virtual void Initialize() => this.Prepare(this).Enter();

    public virtual void AddStates() { }

    // A plain machine has no timer of its own.
    public virtual void StartManualExecute() { }

    public virtual void StopManualExecute() { }
}
