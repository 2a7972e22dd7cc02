using System.Text.RegularExpressions;
using Stage;

namespace Zuzu;

/// <summary>The memory of the device in kB, where the system tells it.</summary>
public static partial class meminfo
{
    private const string Source = "/proc/meminfo";

    public static Figures minf { get; private set; }

    public readonly record struct Figures(
        int memtotal, int memfree, int memavailable, int active, int inactive,
        int cached, int swapcached, int swaptotal, int swapfree);

    /// <summary>Reads the figures; false where the system has none.</summary>
    public static bool getMemInfo()
    {
        if (!File.Exists(Source))
            return false;
        var lines = File.ReadAllLines(Source);
        minf = new(Of("MemTotal:"), Of("MemFree:"), Of("MemAvailable:"), Of("Active:"), Of("Inactive:"),
            Of("Cached:"), Of("SwapCached:"), Of("SwapTotal:"), Of("SwapFree:"));
        return true;

        int Of(string name) =>
            lines.FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal)) is { } found ? mVal(found) : 0;
    }

    /// <summary>The first number in a text.</summary>
    public static int mVal(string s) => int.Parse(Number().Match(s).ValueSpan);

    /// <summary>Gives back the memory of all that nobody holds any more, pictures too.</summary>
    public static void gc_Collect() => Memory.Collect();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
