using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Reads what a child has typed. The keypad has signs too, so not all of it is a number.</summary>
public static class Typed
{
    /// <summary>The whole number that a text is, if it is one.</summary>
    public static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>The whole number in a field, if it holds one.</summary>
    public static int? Number(this Field field) => Number(field.Text);
}
