namespace Zuzu;

/// <summary>A machine that has a state for some of the <see cref="PK_RoleStateType"/>s, and begins in the idle one.</summary>
public abstract class PKA_RoleFSM<TOwner> : RoleFSM<TOwner>, IRoleMachine where TOwner : PKA_Role
{
    private readonly Dictionary<PK_RoleStateType, Type> classes = [];

    public void Enter(PK_RoleStateType state)
    {
        if (classes.TryGetValue(state, out var next))
            this.ChangeState(next);
    }

    protected void Add<T>(PK_RoleStateType state) where T : IState, new()
    {
        this.AddState<T>();
        classes[state] = typeof(T);
        if (state != PK_RoleStateType.idle)
            return;
        SetUpdateFrequency(Period);
        this.SetInitialState<T>();
    }
}
