/*
 * Turns a text into a value of the type that a field has. Read goes through the types one by one,
 * leaves numbers, pairs and colours to Number, Pair and Ink, and calls itself for the items of a
 * list and the text of a record. Art and clips come from the library of Engine.Current, so an
 * engine must be there before such a text is read. Texts that do not fit end in a FormatException,
 * to which XmlFile.Explain adds the place in the file.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>Reads the texts of scene files into values.</summary>
public static class Values
{
    /// <summary>
    /// Names must match in case. SKColor.Parse takes eight digits with alpha first, while Ink takes
    /// it last: "shade" has alpha 99 here and would be #281A1099 in a scene file.
    /// </summary>
    private static readonly Dictionary<string, SKColor> Inks = new()
    {
        ["white"] = SKColors.White,
        ["black"] = SKColors.Black,
        ["clear"] = SKColors.Transparent,
        ["brown"] = SKColor.Parse("#5B3A1E"),
        ["tan"] = SKColor.Parse("#A67C52"),
        ["sun"] = SKColor.Parse("#FFC93C"),
        ["orange"] = SKColor.Parse("#FF9F45"),
        ["coral"] = SKColor.Parse("#FF6B6B"),
        ["teal"] = SKColor.Parse("#2EC4B6"),
        ["violet"] = SKColor.Parse("#9B6DFF"),
        ["grass"] = SKColor.Parse("#7CCB5C"),
        ["sky"] = SKColor.Parse("#8ED8FF"),
        ["cream"] = SKColor.Parse("#FFF9EA"),
        ["red"] = SKColors.Red,
        ["shade"] = SKColor.Parse("#99281A10"),
        ["sun-rim"] = SKColor.Parse("#D98A0B"),
        ["orange-rim"] = SKColor.Parse("#D9741A"),
        ["coral-rim"] = SKColor.Parse("#CF3F4A"),
        ["pink-rim"] = SKColor.Parse("#D1476B"),
        ["violet-rim"] = SKColor.Parse("#6F44CF"),
        ["teal-rim"] = SKColor.Parse("#15938A"),
        ["grass-rim"] = SKColor.Parse("#38924A"),
        ["sky-rim"] = SKColor.Parse("#1F83BF"),
        ["stone-rim"] = SKColor.Parse("#968D7B"),
    };

    /// <summary>
    /// Fractions of width and height, with y growing upward, so "top" has y = 1. Pair looks here
    /// first, so any Vector2 field accepts these names.
    /// </summary>
    private static readonly Dictionary<string, Vector2> Corners = new()
    {
        ["center"] = new(0.5f, 0.5f),
        ["left"] = new(0, 0.5f),
        ["right"] = new(1, 0.5f),
        ["top"] = new(0.5f, 1),
        ["bottom"] = new(0.5f, 0),
        ["top-left"] = new(0, 1),
        ["top-right"] = new(1, 1),
        ["bottom-left"] = new(0, 0),
        ["bottom-right"] = new(1, 0),
    };

    /// <summary>Reads a value of a type; a text that does not fit raises a <see cref="FormatException"/>.</summary>
    public static object Read(string text, Type type)
    {
        // A field of type float? is read as a float.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // XML turns a real line break inside an attribute into a space, so a backslash followed by
        // n stands for one.
        if (type == typeof(string))
            return text.Replace("\\n", "\n");
        if (type == typeof(float))
            return Number(text);
        if (type == typeof(double))
            return (double)Number(text);
        if (type == typeof(int))
            return int.TryParse(text, CultureInfo.InvariantCulture, out var whole) ? whole : throw Wrong(text, "a whole number");
        if (type == typeof(bool))
            return bool.TryParse(text, out var yes) ? yes : throw Wrong(text, "true or false");
        if (type == typeof(Vector2))
            return Pair(text);
        // Depth may be left out: "1,2" gives (1, 2, 0), "4" gives (4, 4, 0) and "top" gives (0.5,
        // 1, 0).
        if (type == typeof(Vector3))
            return text.Split(',') is [var x, var y, var z] ? new Vector3(Number(x), Number(y), Number(z)) : new Vector3(Pair(text), 0);
        if (type == typeof(SKColor))
            return Ink(text);
        // TryParse also accepts numbers, even those that no member has; IsDefined turns these
        // away.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value) && Enum.IsDefined(type, value!)
                ? value!
                : throw Wrong(text, Names.OneOf(Enum.GetNames(type), text));
        if (type == typeof(Between))
            return Between.Read(text);
        if (type == typeof(ValueCurve))
            return ValueCurve.Read(text);
        if (type == typeof(Gradient))
            return Gradient.Read(text);
        if (type == typeof(Art))
            return Engine.Current.Library.Art(text);
        if (type == typeof(PaintEffect))
            return new PaintEffect(text);
        if (type == typeof(Clip))
            return Engine.Current.Library.Clip(text);
        // Spaces part the items and commas stay inside them: "1,2 3,4" makes two Vector2, and an
        // empty text an empty list. Lists of strings are left out, since a string may hold spaces
        // itself.
        if (ListElement(type) is { } element && element != typeof(string))
            return MakeList(type, element, [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => Read(part, element))]);
        if (type.IsDefined(typeof(RecordAttribute), inherit: true) && type.GetConstructor([typeof(string)]) is { } fromText)
            return fromText.Invoke([Read(text, typeof(string))]);
        throw new FormatException($"a {type.Name} cannot be written as a text");
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal sign whatever the machine's language.
    /// Spaces around a number are allowed, so "10, 20" works as a pair.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong(text, "a number");

    /// <summary>"x,y", or one number for both.</summary>
    public static Vector2 Pair(string text)
    {
        if (Corners.TryGetValue(text, out var corner))
            return corner;
        var parts = text.Split(',');
        return parts.Length switch
        {
            1 => new(Number(text)),
            2 => new(Number(parts[0]), Number(parts[1])),
            _ => throw Wrong(text, "one or two numbers"),
        };
    }

    /// <summary>A colour by the name that the house gives it, or as #RRGGBB or #RRGGBBAA.</summary>
    public static SKColor Ink(string text)
    {
        if (Inks.TryGetValue(text, out var ink))
            return ink;
        // The length counts the "#". SKColor wants alpha in the top byte: six digits get FF there
        // and are opaque, and with eight the last two move to the front, so 281A1099 becomes
        // 99281A10.
        if (text.StartsWith('#') && text.Length is 7 or 9
            && uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
            return text.Length == 7 ? new SKColor(value | 0xFF000000) : new SKColor((value >> 8) | (value << 24));
        throw Wrong(text, $"#RRGGBB, #RRGGBBAA or {Names.OneOf(Inks.Keys, text)}");
    }

    /// <summary>The type of the items when a type is an array or a list.</summary>
    internal static Type? ListElement(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>
    /// The typed array serves both cases, as the result itself or as the source for the list. A
    /// null item becomes the default value when the element is a value type.
    /// </summary>
    internal static object MakeList(Type type, Type element, IReadOnlyList<object?> items)
    {
        var array = Array.CreateInstance(element, items.Count);
        for (var i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        if (type.IsArray)
            return array;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in array)
            list.Add(item);
        return list;
    }

    private static FormatException Wrong(string text, string wanted) => new($"'{text}' is not {wanted}");
}
