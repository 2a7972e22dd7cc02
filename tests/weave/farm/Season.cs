namespace Farm;

/// <summary>What other classes look at when they are first used.</summary>
public static class Season
{
    public static string Now = "spring";
}
