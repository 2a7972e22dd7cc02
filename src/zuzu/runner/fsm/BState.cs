using Stage;

namespace Zuzu;

/// <summary>A state that tells the console when it is entered and left; override the steps that you need.</summary>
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

    public virtual void Enter() => Log.Info($"{Machine.MachineName}:Enter({StateName})");

    public virtual void Exit() => Log.Info($"{Machine.MachineName}:Exit({StateName})");

    public virtual void Execute() { }

    public virtual void ManualExecute() { }

    public virtual void PhysicsExecute() { }
}
