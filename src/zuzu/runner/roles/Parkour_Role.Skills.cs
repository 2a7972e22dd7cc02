namespace Zuzu;

// The skills that the racer owns, and those that are on it.
public abstract partial class Parkour_Role
{
    private const int StreakSkillId = 2001;
    private const string SlowingType = "2";

    /// <summary>All that it owns, by id.</summary>
    public Dictionary<int, Parkour_Skill> dics_skills { get; } = [];

    /// <summary>Those that it can cast.</summary>
    public List<Parkour_Skill> list_activeSkills { get; } = [];

    /// <inheritdoc cref="list_activeSkills"/>
    public IReadOnlyList<Parkour_Skill> List_ActiveSkill => list_activeSkills;

    /// <summary>Those that work on it now, whoever cast them.</summary>
    public OrderedDictionary<int, Parkour_Skill> dics_staySkills { get; } = [];

    /// <summary>Those that wait for it to land.</summary>
    public List<Parkour_Skill> list_willTriggerSkills { get; } = [];

    /// <summary>Those that keep it from running, until the last of them lets go.</summary>
    public List<ControlSkill> HeldBy { get; } = [];

    /// <summary>A shield keeps skills off.</summary>
    public bool IsProtected { get; set; }

    /// <summary>It may be chosen as a target.</summary>
    public bool IsCanSelect { get; set; } = true;

    /// <summary>A streak may make it faster.</summary>
    public bool IsCanCRight { get; set; } = true;

    /// <summary>Right answers in a row without a stop.</summary>
    public int ContinuousRightCount { get; set; }

    private Parkour_Skill? StreakSkill => dics_skills.GetValueOrDefault(StreakSkillId);

    /// <summary>Whether one of its skills is ready, and its run is on.</summary>
    public bool CanCast(Parkour_Skill skill) => !IsSuccess && ParkourGlobalData.IsPlaying && skill.IsCanReleaseSkill();

    /// <summary>Casts one of its skills, if it can.</summary>
    public virtual void ReleaseSkill(Parkour_Skill skill, Parkour_Role? target)
    {
        if (!CanCast(skill))
            return;
        skill.ReleaseSkill(target);
        target?.ReceiveSkill(skill);
    }

    /// <summary>Is hit by a skill. In the air it waits for the landing, and of two of one type only the later does.</summary>
    public virtual void ReceiveSkill(Parkour_Skill skill)
    {
        if (IsSuccess)
            return;
        if (RoleState != RoleStateType.jump)
        {
            skill.ReceiveSkill(this);
            return;
        }
        if (list_willTriggerSkills.Find(waiting => waiting.ModelSkill.sk_Type == skill.ModelSkill.sk_Type) is { } earlier)
            list_willTriggerSkills.Remove(earlier);
        list_willTriggerSkills.Add(skill);
    }

    public virtual void BreakSkill(Parkour_Skill skill, Parkour_Role target) => skill.BreakSkill(target);

    /// <summary>Notes that a skill works on it; false if one of that id does already.</summary>
    public bool AddSkill2DicSkills(Parkour_Skill skill)
    {
        if (skill.ModelSkill.sk_Type == SlowingType)
        {
            IsCanCRight = false;
            BreakCRightState();
        }
        return dics_staySkills.TryAdd(skill.ModelSkill.sk_ID, skill);
    }

    /// <summary>Notes that a skill works on it no longer; false if none of that id did.</summary>
    public bool RemoveSkillInDicSkills(Parkour_Skill skill)
    {
        if (skill.ModelSkill.sk_Type == SlowingType)
        {
            BreakCRightState();
            IsCanCRight = true;
        }
        return dics_staySkills.Remove(skill.ModelSkill.sk_ID);
    }

    /// <summary>Ends its streak.</summary>
    public void BreakCRightState()
    {
        if (ContinuousRightCount > 0 && StreakSkill is { } streak)
            BreakSkill(streak, this);
    }

    /// <summary>Gives it the skills of a list such as 1002_1005, and says which of them are new.</summary>
    public List<Parkour_Skill> LearnSkills(string ids)
    {
        List<Parkour_Skill> learnt = [];
        foreach (var id in ids.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse))
            if (!dics_skills.ContainsKey(id) && Parkour_Skill.Give(this, id) is { } skill)
                learnt.Add(dics_skills[id] = skill);
        return learnt;
    }

    private void ReceiveWaitingSkills()
    {
        Parkour_Skill[] waiting = [.. list_willTriggerSkills];
        list_willTriggerSkills.Clear();
        foreach (var skill in waiting)
            skill.ReceiveSkill(this);
    }
}
