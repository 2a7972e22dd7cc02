using Stage;

namespace Zuzu;

/// <summary>The child's runner: it answers what was typed, and can come back after a wrong answer.</summary>
public sealed class OX_PlayerCtrl : OX_Role
{
    private const string parentSortLayerName = Layers.Role;
    private const int parentSortOrder = 2, AboveRebirth = 102;
    private const double OutcomeAfter = 0.2;

    [Child("Figure/RebirthPos")] private SceneObject rebirthPos = null!;

    public SceneObject TransRebirthPos => rebirthPos;

    public override void InitInfo(OX_RoleInfo info)
    {
        base.InitInfo(info);
        OX_GlobalData.NowPlayerCtrl = this;
    }

    public override void CheckAns()
    {
        U.Log($"玩家检查答案___1{IsDefeated}");
        if (IsDefeated)
            return;
        NowQuestionAnsState = OX_RedEnvelope.Instance.CheckPlayerAns();
        OX_UIMgr.Instance.PlayEffectClip(NowQuestionAnsState ? RunnerSound.Right : RunnerSound.Wrong);
        base.CheckAns();
        this.Later(OutcomeAfter, OX_SceneMgr.Instance.OverOneQuestion);
    }

    /// <summary>Stands in the light while all else is dark, and is in the run again. Its wrong answers still count.</summary>
    public void RoleRebirth(Action? callback)
    {
        (Point.Layer, Point.Order) = (Layers.FX, AboveRebirth);
        OX_SceneMgr.Instance.PlayerRebirthAnim(() =>
        {
            (Point.Layer, Point.Order) = (parentSortLayerName, parentSortOrder);
            IsDefeated = false;
            callback?.Invoke();
        });
    }
}
