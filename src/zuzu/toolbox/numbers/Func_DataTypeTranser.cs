using System.Globalization;

namespace Zuzu;

/// <summary>Numbers from texts. With isForce no text counts as 0; a text that is no number is an error either way.</summary>
public static class Func_DataTypeTranser
{
    public static int str_2_int(string? str, bool isForce) => str == null && isForce ? 0 : int.Parse(str!, CultureInfo.CurrentCulture);

    public static float str_2_float(string? str, bool isForce) => str == null && isForce ? 0 : float.Parse(str!, CultureInfo.CurrentCulture);

    public static double str_2_double(string? str, bool isForce) => str == null && isForce ? 0 : double.Parse(str!, CultureInfo.CurrentCulture);
}
