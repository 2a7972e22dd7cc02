using Stage;

namespace Zuzu;

/// <summary>Stands over a race on lanes in the gallery, and lets happen at a press what no race brings.</summary>
public sealed class RaceGallery : Component
{
    private static PK_PlayerCtrl? Child =>
        PKA_Race.IsPlaying && PK_GlobalData.nowPlayerCtrl is { IsOnFoot: true } child ? child : null;

    /// <summary>The race ends before the child has arrived.</summary>
    public void Lose() => PK_UIMgr.Instance.GameOver();

    public void CountDown() => PK_UIMgr.Instance.TenToOne_fun(Lose);

    /// <summary>Ranks the racers as they stand.</summary>
    public void Crown()
    {
        var ranked = PK_GlobalData.list_parkourRole.OrderByDescending(static racer => racer.NowDistance);
        foreach (var (place, racer) in ranked.Index())
            racer.SetRoleRank(place + 1);
    }

    /// <summary>The child jumps over the last cube before its question.</summary>
    public void Jump()
    {
        if (StepBack() is not { } child)
            return;
        child.ChangeState(PK_RoleStateType.jump);
        child.RoleJump(child.RoleTarCubeIndex);
    }

    /// <summary>The child brakes before its question.</summary>
    public void Brake() => StepBack()?.ChangeState(PK_RoleStateType.stopRun);

    /// <summary>Gives the child a skill and uses it.</summary>
    public void Cast(int skill)
    {
        Child?.GetSkillItem(skill);
        if (!PKA_Race.Hud.NumKeyBoardTrans.Get<RunnerKeypad>()!.Mask.Visible)
            Child?.ReleaseSkill(skill);
    }

    private static PK_PlayerCtrl? StepBack()
    {
        if (Child is not { RoleState: PK_RoleStateType.idleRun } child)
            return null;
        child.Object.At -= PK_GlobalData.intervalBetweenCubeV3;
        return child;
    }
}
