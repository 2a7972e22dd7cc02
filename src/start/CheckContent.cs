using Stage;
using Zuzu;

namespace Start;

/// <summary>Tells authors what the app finds wrong in their scene files; the workshop asks after each build.</summary>
internal static class CheckContent
{
    /// <summary>Gives whether the app can read all of it.</summary>
    public static bool Run(string folder, TextWriter log)
    {
        using var engine = new Engine(new Engine.Settings { Shelves = [Shelf.Folder(folder)], Components = [typeof(ZuzuApp).Assembly] });
        var check = new ContentCheck(engine.Library);
        foreach (var line in check.Mistakes.Concat(check.Lacks))
            log.WriteLine(line);
        return check.Mistakes.Count == 0;
    }
}
