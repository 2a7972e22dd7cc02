namespace Zuzu;

/// <summary>After its movie another scene follows; nothing is completed.</summary>
public sealed class NextMovie1 : MovieEnding
{
    /// <summary>The scene.</summary>
    public string n = "";

    protected override void Leave() => WayOn.To(n);
}
