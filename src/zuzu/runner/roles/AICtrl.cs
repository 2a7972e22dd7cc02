using Stage;

namespace Zuzu;

/// <summary>A rival. It always answers right; how long it takes and how often it casts make it weak or strong.</summary>
public sealed class AICtrl : Parkour_Role
{
    private Motion? autoAQtween;

    public AI_Info AiInfo { get; set; } = null!;

    public AIFSM aiFSM { get; set; } = null!;

    /// <summary>It is the pacer: the rival who keeps closest to a tester's own times.</summary>
    public bool IsSaer { get; set; }

    public override void InitInfo(int num, Model_Hero hero)
    {
        base.InitInfo(num, hero);
        aiFSM = Object.Add<AIFSM>(machine => machine.Owner = this);
        AiInfo = new(ParkourCsv_AIInfo.Instance.GetAIConfigByLevel(Parkour_SceneManager.Instance.AILevel));
    }

    public override void ChangeState(RoleStateType state)
    {
        base.ChangeState(state);
        aiFSM.Enter(state);
    }

    /// <summary>Begins to think about its question afresh, in game time.</summary>
    public void AutoAnsQuestion()
    {
        StopAutoAnsQuestion();
        autoAQtween = this.Later(Math.Round(GetAIDurTime(), 2), RoleAnsRight).OnRealTime(false);
    }

    public void StopAutoAnsQuestion() => autoAQtween?.Kill();

    /// <summary>Seconds for the next answer. A tester's rivals go by the tester's own wins at this step.</summary>
    public float GetAIDurTime()
    {
        var scene = Parkour_SceneManager.Instance;
        var wonRuns = Global.IsGm() ? PreferencesFactory.GetString($"R{scene.NowRoomID}_Q{scene.NowQuestionLv}") : "";
        return AiInfo.DrawAnswerTime(wonRuns, IsSaer);
    }

    public override void RoleAnsRight()
    {
        if (!CanAnswer)
            return;
        base.RoleAnsRight();
        AutoReleaseSkill();
        if (!IsCompleteAllQuestion)
            AutoAnsQuestion();
    }

    /// <summary>Perhaps casts one of the skills that are ready, on itself or on any other racer.</summary>
    public void AutoReleaseSkill()
    {
        if (list_activeSkills is not [var first, ..] || !IsCanReleaseSkillID(first))
            return;
        if (Engine.Luck.Next(100) > AiInfo.skillProbability)
            return;
        var ready = list_activeSkills.FindAll(static each => each.IsCanReleaseSkill());
        if (AnyOf(ready) is not { } skill || !IsCanReleaseSkillID(skill))
            return;
        var target = skill.ModelSkill.sk_IsUseSelf
            ? this
            : AnyOf(ParkourGlobalData.list_parkourRole.FindAll(role => role != this && role.IsCanSelect));
        if (target != null)
            ReleaseSkill(skill, target);
    }

    /// <summary>Rivals never set a child a puzzle, and never pull it back.</summary>
    public bool IsCanReleaseSkillID(Parkour_Skill skill) => skill.ModelSkill.sk_ID is not (1003 or 1008);

    public override void TriggerSpeicalQuestion(Action callback) => this.Later(Math.Round(AiInfo.DrawPanelTime(), 2), callback);

    private static T? AnyOf<T>(List<T> some) where T : class => some.Count == 0 ? null : Chance.OneOf(some);
}
