using Stage;

namespace Bench;

/// <summary>A page full of rules and of zones that touch.</summary>
internal static class Kit
{
    private const int Frames = 600;

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow("gallery/Keypad");
        var engine = app.Visit.App.Engine;
        var things = string.Concat(Enumerable.Range(0, 100).Select(i => $"""
            <Zone at="{i * 15 - 750},0" size="40,40" oval="{i % 2 == 0}" tag="Player">
              <With>
                <CollisionHandler processWithin="true"/>
                <ConditionalAction>
                  <Set field="conditionReferences">
                    <GameConditionPlayerCoins value="{i}"/><GameConditionGameItemCounterAmount gameItemType="Level" counter="Progress"/>
                  </Set>
                </ConditionalAction>
              </With>
            </Zone>
            """));
        engine.Library.Add(new WrittenScene("rules", """<Use template="gallery/kit/Page"/>""" + things));
        engine.Scenes.Load("rules");
        Run(engine);
        var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), System.Diagnostics.Stopwatch.GetTimestamp());
        Run(engine);
        var (bytes, time) = (GC.GetAllocatedBytesForCurrentThread() - before, System.Diagnostics.Stopwatch.GetElapsedTime(start));
        yield return new("100 conditional actions and 100 zones: allocated", bytes, "bytes", 0);
        yield return new("  a frame, without drawing", time.TotalMilliseconds / Frames, "ms", 2);
    }

    private static void Run(Engine engine)
    {
        for (var i = 0; i < Frames; i++)
            engine.Frame();
    }
}
