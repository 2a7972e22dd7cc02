namespace Zuzu;

/// <summary>Scenery that keeps pace with the child on its lane.</summary>
public sealed class PK_BGMoveItem : ScrollingPiece
{
    protected override float? ChildSpeed => PK_GlobalData.nowPlayerCtrl is not { } child ? null
        : child.RoleState is PK_RoleStateType.run or PK_RoleStateType.jump or PK_RoleStateType.stopRun ? child.RunSpeed
        : 0;
}
