using Stage;

namespace Zuzu;

/// <summary>Stands over a run in the gallery, and lets happen at a press what play seldom or never brings.</summary>
public sealed class RunGallery : Component
{
    /// <summary>The run is shown as a child's first one.</summary>
    public bool isFirstRun;

    private int guideBefore;

    private static Parkour_Role Child => ParkourGlobalData.nowPlayerCtrl!;

    /// <summary>The rival on the next path.</summary>
    private static Parkour_Role Rival => ParkourGlobalData.list_parkourRole[2];

    /// <summary>Lets a racer cast any skill, free of charge.</summary>
    public static void Cast(int id, Parkour_Role caster, Parkour_Role target)
    {
        caster.LearnSkills($"{id}");
        var skill = caster.dics_skills[id];
        skill.GuidRestSkill();
        caster.AddEnergy(skill.ModelSkill.sk_Cost);
        caster.ReleaseSkill(skill, target);
    }

    /// <summary>The child helps itself with a skill, or the rival hinders it.</summary>
    public void OnChild(int id) => Cast(id, ParkourGlobalData.dics_skills[id].sk_IsUseSelf ? Child : Rival, Child);

    public void OnRival(int id) => Cast(id, Child, Rival);

    /// <summary>Plays a presentation on the child, with its second half.</summary>
    public void Present(int id)
    {
        var presenter = Skill_Presentation.Instance;
        presenter.Skill_Manger_fun(id, Rival, Child, () => presenter.Skill_6_1(Rival, Child));
        if (id == 1007)
            presenter.Skill_7_1(Rival, Child);
    }

    protected override void OnFirstFrame()
    {
        guideBefore = LC_PersistentData.Instance.Guide;
        LC_PersistentData.Instance.Guide = isFirstRun ? 0 : NewPlayerGuide.Done;
        Parkour_SceneManager.Instance.isNeedGuide = isFirstRun;
    }

    /// <summary>A look at the gallery does not cost a child its guide.</summary>
    protected override void OnHidden() => LC_PersistentData.Instance1?.Guide = guideBefore;
}
