using System.Diagnostics;
using System.Globalization;

namespace Bench;

/// <summary>The program as people start it, in a process of its own.</summary>
internal static class Game
{
    private static readonly string[] Options = ["--window", "--date", $"{School.SchoolClock.QuietMorning:yyyy-MM-dd HH:mm}"];

    /// <summary>Plays some steps; gives the milliseconds since the start and the megabytes in use at each of its "--time" steps.</summary>
    public static (double Milliseconds, double Megabytes)[] Play(string dataFolder, params string[] steps)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(global::Start.Visit).Assembly.Location, .. Options, "--data", dataFolder, .. steps])
        {
            RedirectStandardOutput = true,
        };
        using var game = Process.Start(start)!;
        var words = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return [.. words.Split('\n').Where(line => line.StartsWith("time: ", StringComparison.Ordinal)).Select(Read)];
    }

    private static (double, double) Read(string line)
    {
        var cells = line.Split(' ');
        return (double.Parse(cells[1], CultureInfo.InvariantCulture), double.Parse(cells[3], CultureInfo.InvariantCulture));
    }
}
