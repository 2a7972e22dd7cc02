namespace FendrelFSM;

/// <summary>A machine that is in one of its states at a time. Its operations stand in <see cref="Machines"/>.</summary>
public interface IFSM
{
    /// <summary>Seconds between two timed steps.</summary>
    float ManualUpdateFrequency { get; set; }

    string MachineName { get; set; }

    /// <summary>One state of each class, in the order in which they were added.</summary>
    OrderedDictionary<Type, IState> States { get; set; }

    IState? CurrentState { get; set; }

    IState? InitialState { get; set; }

    /// <summary>Where the machine goes, while it leaves a state.</summary>
    IState? NextState { get; set; }

    IState? PreviousState { get; set; }

    /// <summary>Where a machine adds its states and names the initial one.</summary>
    void AddStates();

    /// <summary>Has the states added and makes the initial one current.</summary>
    void Initialize();

    void StartManualExecute();

    void StopManualExecute();
}
