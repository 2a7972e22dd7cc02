namespace Zuzu;

/// <summary>A bundle as the configuration lists it. Some rows name web addresses instead.</summary>
public class AbConfig : ConfigBase
{
    public int AbId { get; set; }
    public string AbName { get; set; } = "";
    public string AbPath { get; set; } = "";
    public int ABSCIndex { get; set; }
    public string ABSCName { get; set; } = "";

    /// <summary>Below 0: fetched before the home page opens.</summary>
    public int AbPriority { get; set; }

    public int AbVersion { get; set; }
    public int AbLastVersion { get; set; }
    public int AbSize { get; set; }
    public string AbDepend { get; set; } = "";
    public int AbType { get; set; }
}
