using System.Globalization;

namespace Zuzu;

/// <summary>One level of a grade's quiz: its easy and its hard questions. See docs/quiz.md.</summary>
public class OX_QuestionAttribute : ConfigBase
{
    private const StringSplitOptions Filled = StringSplitOptions.RemoveEmptyEntries;

    public int Q_ID { get; set; }
    public int QGrade { get; set; }
    public int QLevel { get; set; }
    public int QCount { get; set; }
    public string Easy_QId { get; set; } = "";
    public string Easy_QCount { get; set; } = "";
    public string Easy_QTime { get; set; } = "";
    public string Hard_QId { get; set; } = "";
    public string Hard_QCount { get; set; } = "";
    public string Hard_QTime { get; set; } = "";

    /// <summary>The items of a cell, of all its groups.</summary>
    public static string[] Items(string cell) => cell.Split(['_', '|'], Filled);

    /// <summary>The classes of one difficulty, with null for each that cannot be read or has no source that serves.</summary>
    public List<OX_QuestionMgr.QClass?> Classes(bool isEasy, Func<string, bool> serves)
    {
        var (sources, counts, times) = isEasy ? (Easy_QId, Easy_QCount, Easy_QTime) : (Hard_QId, Hard_QCount, Hard_QTime);
        if (counts == "")
            return [];
        if ("|_".FirstOrDefault(counts.Contains) is not (not '\0' and var mark))
            return [Class(ToolKit.Shuffled(Items(sources).Where(serves)).Take(1), counts, times)];
        string[][] cells = [sources.Split(mark, Filled), counts.Split(mark, Filled), times.Split(mark, Filled)];
        return [.. Enumerable.Range(0, cells.Max(static cell => cell.Length))
            .Select(place => Array.ConvertAll(cells, cell => cell.ElementAtOrDefault(place) ?? ""))
            .Select(cell => Class(Items(cell[0]).Where(serves), cell[1], cell[2]))];
    }

    private static OX_QuestionMgr.QClass? Class(IEnumerable<string> sources, string count, string time) =>
        sources.ToList() is [_, ..] ids && int.TryParse(count, out var questions)
        && float.TryParse(time, CultureInfo.InvariantCulture, out var seconds)
            ? new(ids, questions, seconds)
            : null;
}
