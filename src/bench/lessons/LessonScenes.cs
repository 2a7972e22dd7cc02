using System.Xml.Linq;

namespace Bench;

/// <summary>How long each scene of the courses takes from its load to its first full frame.</summary>
internal static class LessonScenes
{
    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/Keypad");
        var loads = Directory.GetFiles(Path.Combine("content", "courses")).Order()
            .SelectMany(static file => XElement.Load(file).Descendants().Attributes("scene"))
            .Select(scene => (Scene: scene.Value, Time: app.Open(scene.Value)))
            .OrderBy(static load => load.Time).ToList();
        yield return new($"{loads.Count} scenes of lessons: middle load to the first frame", loads[loads.Count / 2].Time, "ms", 500);
        yield return new($"  the slowest, {loads[^1].Scene}", loads[^1].Time, "ms", 500);
    }
}
