namespace Zuzu;

/// <summary>A state that tells the console when it is entered and left; override the steps that you need.</summary>
/// <remarks>Its lines stay out of the app's log, which walks the stack for each one and hands it to every listener.</remarks>
public class BState : IState
{
    public string StateName { get; set; } = "";
    public IFSM Machine { get; set; } = null!;
    public IFSM SuperMachine { get; set; } = null!;

    public T GetMachine<T>() where T : IFSM => (T)Machine;

    public T GetSuperMachine<T>() where T : IFSM => (T)SuperMachine;

    public virtual void Initialize()
    {
        if (string.IsNullOrEmpty(StateName))
            StateName = GetType().Name;
    }

    public virtual void Enter() => Console.WriteLine($"{Machine.MachineName}:Enter({StateName})");

    public virtual void Exit() => Console.WriteLine($"{Machine.MachineName}:Exit({StateName})");

    public virtual void Execute() { }

    public virtual void ManualExecute() { }

    public virtual void PhysicsExecute() { }
}
