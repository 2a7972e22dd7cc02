using Stage;

namespace Zuzu;

/// <summary>A state of a racer, with the clip that its figure plays meanwhile. It asks the racer for any change of state.</summary>
public abstract class RacerState<TOwner>(string clip) : BState where TOwner : IRacer
{
    public RoleFSM<TOwner> SuperFSM => GetSuperMachine<RoleFSM<TOwner>>();

    public TOwner Owner => SuperFSM.Owner;

    public override void Enter()
    {
        base.Enter();
        SuperFSM.SetUpdateFrequency(RoleFSM<TOwner>.Period);
        Animate(Owner.RoleSkeletonAnim, clip);
    }

    protected virtual void Animate(Puppet figure, string usualClip) => figure.Play(usualClip, loop: true);
}
