using System.Text.RegularExpressions;

namespace Zuzu;

/// <summary>The memory of the device in kB, where the system tells it.</summary>
public static partial class meminfo
{
    private const string Source = "/proc/meminfo";

    public static (int memtotal, int memavailable) minf;

    /// <summary>Reads the figures; false where the system has none.</summary>
    public static bool getMemInfo()
    {
        if (!File.Exists(Source))
            return false;
        foreach (var line in File.ReadLines(Source))
            if (line.StartsWith("MemTotal:", StringComparison.Ordinal))
                minf.memtotal = mVal(line);
            else if (line.StartsWith("MemAvailable:", StringComparison.Ordinal))
                minf.memavailable = mVal(line);
        return true;
    }

    /// <summary>The first number in a text.</summary>
    public static int mVal(string s) => int.Parse(Number().Match(s).ValueSpan);

    /// <summary>Gives back the memory of all that nobody holds any more, pictures too.</summary>
    public static void gc_Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
