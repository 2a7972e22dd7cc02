using System.Globalization;
using System.Reflection;

namespace Zuzu;

/// <summary>Reads tables: lines end with CR LF, commas separate fields, a line with "#" is a comment. Quotes protect nothing.</summary>
public static class CsvParser
{
    /// <summary>A row for every line. What a line does not say, or says wrongly, stays as a new row has it.</summary>
    public static List<T> DoParseByFileContent<T>(string fileContent) where T : new()
    {
        var columns = typeof(T).GetProperties().OrderBy(column => column.MetadataToken).ToArray();
        return [.. fileContent.Split('\r')
            .Where(line => line != "" && !line.Contains('#'))
            .Select(line => line[1..].Replace("\"\"", "\"")) // the first character is the line feed of the line before
            .Select(line => ReadRow<T>(columns, line.Split(',')))];
    }

    private static T ReadRow<T>(PropertyInfo[] columns, string[] fields) where T : new()
    {
        var row = new T();
        foreach (var (column, field) in columns.Zip(fields))
            if (Read(field, column.PropertyType) is { } value)
                column.SetValue(row, value);
        return row;
    }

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
