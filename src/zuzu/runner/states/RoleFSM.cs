namespace Zuzu;

/// <summary>The machine of a racer. It has a state for each <see cref="RoleStateType"/>, added in that order.</summary>
public abstract class RoleFSM<TOwner> : ComponentFSM where TOwner : IRacer
{
    /// <summary>Seconds between the timed steps of every state.</summary>
    public const float Period = 1;

    public TOwner Owner { get; set; } = default!;

    public void Enter(RoleStateType state)
    {
        if (Enum.IsDefined(state))
            this.ChangeState(States.GetAt((int)state).Key);
    }
}
