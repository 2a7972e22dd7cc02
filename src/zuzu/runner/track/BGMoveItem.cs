namespace Zuzu;

/// <summary>Scenery that keeps pace with the child of the single runner.</summary>
public sealed class BGMoveItem : ScrollingPiece
{
    protected override float? ChildSpeed => ParkourGlobalData.nowPlayerCtrl switch
    {
        null or { Removed: true } => null,
        { RoleState: RoleStateType.run or RoleStateType.jump or RoleStateType.stopRun } child => child.RunSpeed,
        _ => 0,
    };
}
