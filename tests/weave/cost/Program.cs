extern alias plain;
extern alias woven;

using System.Diagnostics;
using System.Globalization;
using Stage;

// What empty patch slots and renewable static fields cost: the steps of the same page, plain and woven, without drawing.
// Each turn is a process of its own, because the runtime compiles for what it sees first.
switch (args)
{
    case ["plain"]:
        Console.Write(Fly<plain::Farm.Bird>().ToString(CultureInfo.InvariantCulture));
        break;
    case ["woven"]:
        Console.Write(Fly<woven::Farm.Bird>().ToString(CultureInfo.InvariantCulture));
        break;
    default:
        Compare();
        break;
}

static void Compare()
{
    var (plain, patchable) = (new List<double>(), new List<double>());
    for (var turn = 0; turn < 10; turn++)
    {
        plain.Add(Ask("plain"));
        patchable.Add(Ask("woven"));
    }
    var (without, with) = (Median(plain), Median(patchable));
    Console.WriteLine($"plain {without:0.00} µs a frame, woven {with:0.00} µs: {100 * (with / without - 1):+0.0;-0.0} %");
}

static double Ask(string kind)
{
    var start = new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, kind]) { RedirectStandardOutput = true };
    using var process = Process.Start(start)!;
    return double.Parse(process.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
}

static double Fly<T>() where T : Component, new()
{
    using var engine = new Engine(new Engine.Settings());
    for (var bird = 0; bird < 300; bird++)
        engine.Scenes.Make($"bird {bird}").Add<T>();

    var times = new List<double>();
    for (var frame = 0; frame < 30_000; frame++)
    {
        var start = Stopwatch.GetTimestamp();
        engine.Frame();
        times.Add((Stopwatch.GetTimestamp() - start) * 1e6 / Stopwatch.Frequency);
    }
    return Median(times[(times.Count / 2)..]);
}

static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
