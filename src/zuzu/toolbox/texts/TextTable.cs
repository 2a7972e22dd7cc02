using Stage;

namespace Zuzu;

/// <summary>A table that lies among the texts, outside the configuration.</summary>
internal static class TextTable
{
    /// <summary>None when there is no such text.</summary>
    public static List<T> Rows<T>(string path) where T : new() =>
        CsvParser.DoParseByFileContent<T>((Engine.Current.Library.Text(path) ?? "").TrimEnd().ReplaceLineEndings("\r\n"));
}
