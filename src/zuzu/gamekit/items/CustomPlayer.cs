namespace Zuzu;

/// <summary>A course package as the app's server knows it.</summary>
public class CustomPlayer : Player
{
    /// <summary>The study stage: a <see cref="PriceId"/>.</summary>
    public int price_id;

    public int classType;

    /// <summary>What the folders of its pictures and sounds end with.</summary>
    public string folder_prefix = "";

    public int unlock;
    public string BundleName = "luadata";
}
