namespace Farm;

/// <summary>Static fields of every kind.</summary>
public static class Barn
{
    public const int Doors = 2;
    public static readonly List<string> Hay = [$"{Season.Now} hay"];
    public static readonly Func<int, int> Twice = number => 2 * number;
    public static int Height = 7;
    public static int Mice;
    public static string? Owner;

    public static event Action? Opened;

    public static DateTime? Built { get; set; } = new(1900, 1, 1);

    public static int Listeners => Opened?.GetInvocationList().Length ?? 0;
}
