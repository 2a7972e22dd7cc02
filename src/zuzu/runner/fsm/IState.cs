namespace FendrelFSM;

/// <summary>One state of a machine; it is made once and entered many times.</summary>
public interface IState
{
    string StateName { get; set; }

    /// <summary>The machine that holds the state.</summary>
    IFSM Machine { get; set; }

    /// <summary>The outermost machine, where states are machines themselves.</summary>
    IFSM SuperMachine { get; set; }

    T GetMachine<T>() where T : IFSM;

    T GetSuperMachine<T>() where T : IFSM;

    void Initialize();

    void Enter();

    /// <summary>The step of each frame.</summary>
    void Execute();

    void Exit();

    /// <summary>The timed step.</summary>
    void ManualExecute();

    /// <summary>The fixed step.</summary>
    void PhysicsExecute();
}
