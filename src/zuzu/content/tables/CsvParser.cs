using System.Globalization;
using System.Reflection;

namespace Zuzu;

/// <summary>Reads tables: lines end with CR LF, commas separate fields, a line with "#" is a comment. Quotes protect nothing.</summary>
public static class CsvParser
{
    /// <summary>Makes a row of a list whose one entry is a whole line.</summary>
    public delegate T Parser<out T>(List<string> fieldValues);

    /// <summary>A row for every line. What a line does not say, or says wrongly, stays as a new row has it.</summary>
    public static List<T> DoParseByFileContent<T>(string fileContent) where T : new()
    {
        var columns = GetcolNames(typeof(T).GetProperties().OrderBy(column => column.MetadataToken));
        return DoParseByFileContent(fileContent, line => ReflectionParser<T>(columns, line, typeof(T)));
    }

    /// <summary>What a parser makes of every line that is no comment.</summary>
    public static List<T> DoParseByFileContent<T>(string fileContent, Parser<T> parser) =>
        [.. fileContent.Split('\r').Where(line => line != "" && !line.Contains('#')).Select(line => processLine(line, parser))];

    /// <summary>Parses one line without its first character, which is the line feed of the line before.</summary>
    public static T processLine<T>(string line, Parser<T> parser) => parser([line[1..].Replace("\"\"", "\"")]);

    /// <summary>
    /// A row whose named properties take the fields of a line in turn; one that cannot be written is passed over.
    /// </summary>
    public static T ReflectionParser<T>(string[] colNames, List<string> fieldValues, Type type) where T : new()
    {
        var row = new T();
        foreach (var (name, field) in colNames.Zip(fieldValues[0].Split(',')))
            if (type.GetProperty(name) is { CanWrite: true } column && Read(field, column.PropertyType) is { } value)
                column.SetValue(row, value);
        return row;
    }

    public static string[] GetcolNames(IEnumerable<PropertyInfo> properties) => [.. properties.Select(column => column.Name)];

    private static object? Read(string field, Type type)
    {
        if (type == typeof(string))
            return field;
        if (field == "")
            return Nothing(type);
        try
        {
            return Convert.ChangeType(field, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException)
        {
            return null;
        }
    }

    private static object? Nothing(Type type)
    {
        if (type.IsPrimitive && type != typeof(bool) && type != typeof(char))
            return Activator.CreateInstance(type);
        U.Log($"Can not found default value for {type}");
        return null;
    }
}
