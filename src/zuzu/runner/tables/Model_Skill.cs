namespace Zuzu;

/// <summary>What all casts of a skill have in common.</summary>
public class Model_Skill(SkillAttribute row)
{
    public int sk_ID = row.Sk_id;
    public string sk_Name = row.Sk_name;
    public float sk_CD = row.Sk_cd;
    public int sk_Cost = row.Sk_cost;
    public float sk_Duration = row.Sk_duration;

    /// <summary>A second one on the same racer adds to the first instead of replacing it.</summary>
    public bool sk_IsOverlay = row.Sk_isOverlay != 0;

    /// <summary>A cleansing skill clears it.</summary>
    public bool sk_IsCanRelieve = row.Sk_isCanRelieve != 0;

    public bool sk_IsUseSelf = row.Sk_isUseSelf != 0;

    /// <summary>Reaches all rivals, so nobody is chosen.</summary>
    public bool sk_IsAOE = row.Sk_isAOE != 0;

    /// <summary>Skills of one type end each other on a racer.</summary>
    public string sk_Type = row.Sk_type;

    public string sk_Intro = row.Sk_intro;
}
