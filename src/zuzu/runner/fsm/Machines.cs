namespace FendrelFSM;

/// <summary>What every machine does in the same way, be it a plain one, a component or a state of another.</summary>
public static class Machines
{
    /// <summary>Adds a state of a class, unless the machine has one.</summary>
    public static void AddState<T>(this IFSM machine) where T : IState, new()
    {
        if (!machine.ContainsState<T>())
            machine.States.Add(typeof(T), new T { SuperMachine = machine });
    }

    public static void RemoveState<T>(this IFSM machine) where T : IState => machine.States.Remove(typeof(T));

    public static void RemoveAllStates(this IFSM machine) => machine.States.Clear();

    public static bool ContainsState<T>(this IFSM machine) where T : IState => machine.States.ContainsKey(typeof(T));

    /// <summary>Whether the current state is of exactly this class.</summary>
    public static bool IsCurrentState<T>(this IFSM machine) where T : IState => machine.CurrentState?.GetType() == typeof(T);

    public static bool IsPreviousState<T>(this IFSM machine) where T : IState => machine.PreviousState?.GetType() == typeof(T);

    public static T? GetCurrentState<T>(this IFSM machine) where T : IState => (T?)machine.CurrentState;

    public static T? GetInitialState<T>(this IFSM machine) where T : IState => (T?)machine.InitialState;

    public static T? GetPreviousState<T>(this IFSM machine) where T : IState => (T?)machine.PreviousState;

    public static T GetState<T>(this IFSM machine) where T : IState => (T)machine.States[typeof(T)];

    public static List<T> GetStates<T>(this IFSM machine) where T : IState => [.. machine.States.Values.Cast<T>()];

    public static void SetInitialState<T>(this IFSM machine) where T : IState => machine.InitialState = machine.GetState<T>();

    /// <summary>Makes a state current without leaving or entering any.</summary>
    public static void SetCurrentState<T>(this IFSM machine) where T : IState => machine.CurrentState = machine.GetState<T>();

    /// <summary>Makes the initial state current without leaving or entering any.</summary>
    public static void SetInitialStateToCurrentState(this IFSM machine) => machine.CurrentState = machine.InitialState;

    public static void ChangeState<T>(this IFSM machine) where T : IState => machine.ChangeState(typeof(T));

    /// <summary>Leaves the current state and enters the one of a class, also when that is the same.</summary>
    public static void ChangeState(this IFSM machine, Type state)
    {
        machine.PreviousState = machine.CurrentState;
        if (!machine.States.TryGetValue(state, out var next))
            throw new InvalidOperationException($"\n{state.Name} could not be found in the state machine {machine.MachineName}");
        machine.NextState = next;
        machine.CurrentState?.Exit();
        (machine.CurrentState, machine.NextState) = (next, null);
        next.Enter();
    }

    public static void GoToPreviousState(this IFSM machine)
    {
        if (machine.PreviousState is { } previous)
            machine.ChangeState(previous.GetType());
    }

    public static void OnExecute(this IFSM machine) => machine.CurrentState?.Execute();

    public static void OnManualExecute(this IFSM machine) => machine.CurrentState?.ManualExecute();

    public static void OnPhysicsExecute(this IFSM machine) => machine.CurrentState?.PhysicsExecute();

    /// <summary>Has a machine add its states and readies them; gives the initial one, which is current but not entered.</summary>
    internal static IState Prepare(this IFSM machine, IFSM outermost)
    {
        var name = machine.GetType().Name;
        if (string.IsNullOrEmpty(machine.MachineName))
            machine.MachineName = name;
        machine.AddStates();
        machine.SetInitialStateToCurrentState();
        var initial = machine.CurrentState ?? throw new InvalidOperationException(
            $"\n{name}Initial state not specified.\tSpecify the initial state inside the AddStates()!!!\n");
        foreach (var state in machine.States.Values)
        {
            (state.Machine, state.SuperMachine) = (machine, outermost);
            state.Initialize();
        }
        return initial;
    }
}
