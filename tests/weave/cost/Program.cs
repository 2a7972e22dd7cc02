extern alias woven;

using System.Diagnostics;

// What empty patch slots and renewable statics cost: the same step-heavy class, plain and woven, in turns.
var plain = new Farm.Flock();
var patchable = new woven::Farm.Flock();
var (best, bestWoven) = (double.MaxValue, double.MaxValue);
for (var round = 0; round < 600; round++)
{
    best = Math.Min(best, Time(() => plain.Step(0.02f)));
    bestWoven = Math.Min(bestWoven, Time(() => patchable.Step(0.02f)));
}
Console.WriteLine($"plain {best:0.00} µs a frame, woven {bestWoven:0.00} µs: {100 * (bestWoven / best - 1):+0.0;-0.0} %");

static double Time(Func<float> step)
{
    const int Frames = 200;
    var start = Stopwatch.GetTimestamp();
    for (var frame = 0; frame < Frames; frame++)
        step();
    return Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames;
}
