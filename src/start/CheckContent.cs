using Stage;
using Zuzu;

namespace Start;

/// <summary>Tells authors what the app finds wrong in their scene files and tables; the workshop asks after each build.</summary>
internal static class CheckContent
{
    /// <summary>Gives whether the app can read all of it.</summary>
    public static bool Run(string folder, TextWriter log)
    {
        using var engine =
            new Engine(new Engine.Settings { Shelves = [Shelf.Folder(folder)], Components = [typeof(ZuzuApp).Assembly] });
        var check = new ContentCheck(engine.Library);
        foreach (var line in check.Mistakes.Concat(check.Lacks))
            log.WriteLine(line);
        return check.Mistakes.Count == 0 & WorkOutBanks(folder, log);
    }

    /// <summary>
    /// Checks the runner's tables and, if they are sound, leaves the files of their banks for the workshop to pack.
    /// </summary>
    private static bool WorkOutBanks(string folder, TextWriter log)
    {
        var check = new TableCheck(table => File.ReadAllText(Path.Combine(folder, "tables", $"{table}.csv")));
        foreach (var line in check.Mistakes)
            log.WriteLine(line);
        if (check.Mistakes.Count > 0)
            return false;
        var banks = Directory.CreateDirectory(Path.Combine(folder, "questionbank"));
        banks.Delete(recursive: true);
        QuestionBank.Instance.ThreadTest(banks.FullName + Path.DirectorySeparatorChar, check.Rows);
        return true;
    }
}
