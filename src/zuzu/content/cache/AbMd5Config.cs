namespace Zuzu;

/// <summary>What the server has of a bundle, and which version this device fetched last.</summary>
public class AbMd5Config : ConfigBase
{
    /// <summary>Names the bundle on the download host and in the cache.</summary>
    public string AbPath { get; set; } = "";

    public int AbVersion { get; set; }

    /// <summary>Bytes of the packed bundle.</summary>
    public int AbSize { get; set; }

    /// <summary>The version that was fetched last; -1 for none, 0 for one that is gone again.</summary>
    public int AbLastVersion { get; set; }
}
