namespace Stage;

/// <summary>The named drawing layers, from back to front.</summary>
public static class Layers
{
    public const string Default = "Default";
    public const string Role = "Role";
    public const string FX = "FX";

    private static readonly string[] Names = [Default, Role, FX];

    /// <summary>The layer's place from back to front; an unknown name is an error.</summary>
    internal static int Rank(string layer)
    {
        var rank = Array.IndexOf(Names, layer);
        return rank >= 0 ? rank : throw new ArgumentException($"there is no layer '{layer}'; there are {string.Join(", ", Names)}");
    }
}
