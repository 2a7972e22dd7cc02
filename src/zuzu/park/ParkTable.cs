using Stage;

namespace Zuzu;

/// <summary>The tables of the park come with the program, among its texts.</summary>
internal static class ParkTable
{
    public static List<T> Read<T>(string name) where T : new() => CsvParser.DoParseByFileContent<T>(
        Engine.Current.Library.Text(name)?.Trim().ReplaceLineEndings("\r\n")
            ?? throw new FileNotFoundException($"there is no text '{name}'"));
}
