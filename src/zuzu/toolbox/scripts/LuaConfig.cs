namespace Zuzu;

/// <summary>A script and the digest of its text; left for scripts.</summary>
public class LuaConfig
{
    public string LuaPath { get; set; } = "";
    public string Md5Str { get; set; } = "";
}
