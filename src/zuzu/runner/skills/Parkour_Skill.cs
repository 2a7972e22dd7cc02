using Stage;

namespace Zuzu;

/// <summary>One skill of one racer: what it costs, when it is ready, and how it comes onto a racer and leaves it again.</summary>
public abstract partial class Parkour_Skill : Component
{
    private float cdTime;

    public Model_Skill ModelSkill { get; private set; } = null!;

    /// <summary>It is cooling down.</summary>
    public bool IsCD { get; private set; }

    /// <summary>How far it has cooled down, from 0 to 1.</summary>
    public float ProgressCD { get; private set; } = 1;

    /// <summary>How much of its cost the caster has, from 0 to 1.</summary>
    public float ProgressEnergy { get; private set; }

    /// <summary>It is cast on one rival, who has to be chosen.</summary>
    public bool NeedsTarget => ModelSkill is { sk_IsUseSelf: false, sk_IsAOE: false };

    /// <summary>The racer who owns it.</summary>
    protected Parkour_Role Caster { get; private set; } = null!;

    /// <summary>Puts the skill of an id on a racer; null if the table or the program does not know it.</summary>
    public static Parkour_Skill? Give(Parkour_Role role, int id)
    {
        if (Type.GetType($"Zuzu.SkillItem_{id}") is not { } kind || !ParkourGlobalData.dics_skills.TryGetValue(id, out var record))
        {
            U.LogWarning($"there is no skill {id}");
            return null;
        }
        var skill = (Parkour_Skill)role.Object.Add((Component)Activator.CreateInstance(kind)!);
        skill.Init(record, role);
        return skill;
    }

    public virtual void Init(Model_Skill record, Parkour_Role caster) => (ModelSkill, Caster) = (record, caster);

    public bool IsCanReleaseSkill() => !IsCD && Caster.HaveEnergy >= ModelSkill.sk_Cost;

    /// <summary>It is cast: the caster pays, and it begins to cool down.</summary>
    public virtual void ReleaseSkill(Parkour_Role? target)
    {
        Caster.ReduceEnergy(ModelSkill.sk_Cost);
        if (ModelSkill.sk_CD > 0)
            (IsCD, ProgressCD) = (true, 0);
    }

    /// <summary>It reaches a racer, and stays there in the place of others of its type.</summary>
    public virtual void ReceiveSkill(Parkour_Role target)
    {
        BreakSameTypeSkill(target);
        target.AddSkill2DicSkills(this);
    }

    /// <summary>It has run its course on a racer; if none is named, on the caster.</summary>
    public virtual void CompleteSkill(Parkour_Role? target) => Leave(target ?? Caster);

    /// <summary>It is cut short.</summary>
    public virtual void BreakSkill(Parkour_Role target) => Leave(target);

    /// <summary>The same skill of another caster takes its place.</summary>
    public virtual void SameSkillBreak(Parkour_Role target) => Leave(target);

    /// <summary>Ends the skills of its type on a racer, unless it is one that stacks.</summary>
    public void BreakSameTypeSkill(Parkour_Role target)
    {
        if (ModelSkill.sk_IsOverlay)
            return;
        if (target.dics_staySkills.TryGetValue(ModelSkill.sk_ID, out var twin) && twin != this)
            twin.SameSkillBreak(target);
        foreach (var skill in target.dics_staySkills.Values.Where(other => other.ModelSkill.sk_Type == ModelSkill.sk_Type).ToList())
            skill.BreakSkill(target);
    }

    /// <summary>Makes it ready at once.</summary>
    public void GuidRestSkill() => (ProgressEnergy, IsCD, cdTime, ProgressCD) = (1, false, 0, 1);

    /// <summary>For testers: makes it ready and gives the caster what it costs.</summary>
    public void Test_RestCDAndEngry()
    {
        if (!Global.IsGm())
            return;
        GuidRestSkill();
        Caster.AddEnergy(ModelSkill.sk_Cost);
    }

    /// <summary>It goes off a racer, in whichever of the three ways.</summary>
    protected virtual void Leave(Parkour_Role target) => target.RemoveSkillInDicSkills(this);

    /// <summary>Only every second frame counts, so a cooldown lasts twice its number; the table is written for that.</summary>
    protected override void OnFrame()
    {
        if (!ParkourGlobalData.IsCheckFrame)
            return;
        if (IsCD)
        {
            cdTime += (float)Clock.Step;
            ProgressCD = Math.Min(1, cdTime / ModelSkill.sk_CD);
            if (cdTime >= ModelSkill.sk_CD)
                (IsCD, cdTime) = (false, 0);
        }
        if (ModelSkill.sk_Cost >= 1)
            ProgressEnergy = Math.Min(1, (float)Caster.HaveEnergy / ModelSkill.sk_Cost);
    }
}
