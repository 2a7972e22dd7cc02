using System.Diagnostics;
using Stage;

namespace FendrelFSM;

/// <summary>A state of a machine; override the steps that you need.</summary>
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

    public virtual void Enter() => Tell("Enter");

    public virtual void Exit() => Tell("Exit");

    public virtual void Execute() { }

    public virtual void ManualExecute() { }

    public virtual void PhysicsExecute() { }

    /// <summary>A line on the console of the development build; the app's log would walk the stack for each one.</summary>
    [Conditional("DEBUG")]
    private void Tell(string step) => Log.Print($"{Machine.MachineName}:{step}({StateName})");
}
