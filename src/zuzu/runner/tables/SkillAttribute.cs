namespace Zuzu;

/// <summary>A row of the skills; <see cref="Model_Skill"/> says what its columns mean. Flags are 0 or 1.</summary>
public class SkillAttribute : ConfigBase
{
    public int Sk_id { get; set; }
    public string Sk_name { get; set; } = "";
    public float Sk_cd { get; set; }
    public int Sk_cost { get; set; }
    public float Sk_duration { get; set; }
    public int Sk_isOverlay { get; set; }
    public int Sk_isCanRelieve { get; set; }
    public int Sk_isUseSelf { get; set; }
    public int Sk_isAOE { get; set; }
    public string Sk_type { get; set; } = "";
    public string Sk_effectIntro { get; set; } = "";
    public string Sk_intro { get; set; } = "";

    /// <summary>The character that has it, counted from 0.</summary>
    public int Sk_RoleID { get; set; }
}
