namespace FendrelFSM;

/// <summary>A state that is a machine itself.</summary>
public interface IHState : IFSM, IState;
