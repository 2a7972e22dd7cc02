namespace Zuzu;

/// <summary>How fast computer players are at one level.</summary>
public class ParkourAIConfig : ConfigBase
{
    public string Level { get; set; } = "";

    /// <summary>The least and the most seconds for a sum: "9_13".</summary>
    public string ansTimeRange { get; set; } = "";

    /// <summary>How often, in percent, a skill is cast when it could be.</summary>
    public int SkillProbability { get; set; }

    /// <summary>The least and the most seconds for a picture puzzle.</summary>
    public string SQ_AnsTimeRange { get; set; } = "";
}
