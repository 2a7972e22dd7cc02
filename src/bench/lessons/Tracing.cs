/*
 * Loads five scenes in one window and times each, then draws a finger along the first stroke of a
 * 3 in the scene loaded last. The figures are yielded one by one, so the window stays open until
 * the caller has gone through them.
 */
using Stage;
using Zuzu;

namespace Bench;

/// <summary>Frames while a finger traces a digit beside two others, whose hands show their way.</summary>
internal static class Tracing
{
    private const int Finger = 1;
    private const float UnitsAFrame = 6;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/Keypad");
        string[] scenes = ["Write05_Part2_2", "Write69_Part5_3", "Order_Part7_2", "Hundred_Part7_3", "Write05_Part4_1"];
        foreach (var scene in scenes)
            yield return new($"{scene}: from the load to its first frame", app.Open(scene), "ms", 500);
        // Tracing starts only once the mask is gone and a spoken tip has its clip.
        do
            app.Frame();
        while (UIMenuControl.Instance.IsMasked || UIMenuControl.Instance.PlayAudioTips.Clip == null);

        var three = app.Scenes.All<TracingShape>()[1].Object;
        var way = Array.ConvertAll(Handwriting.Of(3).Strokes[0].Every(UnitsAFrame), three.ToScreen);
        var frames = new List<double>();
        Engine.Current.Input.Down(Finger, way[0]);
        foreach (var point in way)
        {
            Engine.Current.Input.Move(Finger, point);
            frames.Add(app.Frame());
        }
        // Sorted, an index stands for a share: of 200 frames, the 95 percent mark is index 190.
        frames.Sort();
        yield return new("a digit is traced: middle frame", frames[frames.Count / 2], "ms", 8);
        yield return new("  95 of 100 frames below", frames[frames.Count * 95 / 100], "ms", 8);
    }
}
