using System.Globalization;
using System.Reflection;

namespace Zuzu;

/// <summary>Gives an object the values of a record by the names of its members.</summary>
public static class RecordFiller
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public;

    /// <summary>Sets every public field and property that the record has a fitting value for.</summary>
    /// <param name="target">The object to fill.</param>
    /// <param name="record">Its values.</param>
    /// <param name="except">A member that stays as it is.</param>
    public static void Fill(object target, JsonData record, string except = "")
    {
        foreach (var key in record.Keys)
        {
            if (key == except || record.Get(key) is not { } value)
                continue;
            if (target.GetType().GetField(key, Members) is { IsInitOnly: false } field)
                Set(value, field.FieldType, each => field.SetValue(target, each));
            else if (target.GetType().GetProperty(key, Members) is { } property && property.GetSetMethod() != null)
                Set(value, property.PropertyType, each => property.SetValue(target, each));
        }
    }

    private static void Set(JsonData value, Type type, Action<object> set)
    {
        var text = value.ToString();
        if (type == typeof(string))
            set(text);
        else if (type == typeof(int) && int.TryParse(text, CultureInfo.InvariantCulture, out var whole))
            set(whole);
        else if (type == typeof(float) && float.TryParse(text, CultureInfo.InvariantCulture, out var number))
            set(number);
        else if (type == typeof(bool) && bool.TryParse(text, out var yes))
            set(yes);
        else if (type == typeof(string[]) && value.IsArray)
            set(value.Items.Select(static item => item.ToString()).ToArray());
    }
}
