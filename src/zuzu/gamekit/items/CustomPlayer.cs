namespace Zuzu;

/// <summary>A course package as the app's server knows it.</summary>
public class CustomPlayer : Player
{
    /// <summary>The study stage: 27 幼升小, 1 一年级, 44 二年级.</summary>
    public int price_id;

    public int classType;

    /// <summary>What the folders of its pictures and sounds end with.</summary>
    public string folder_prefix = "";

    public int unlock;
    public string BundleName = "luadata";
}
