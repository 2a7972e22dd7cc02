using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>One row of a number task. Each text holds whole numbers with "_" between them.</summary>
[Record]
public sealed class NeedNumbers
{
    /// <summary>The right numbers, one for each slot.</summary>
    public string str_needNums = "";

    /// <summary>Which slots are filled in, in the order in which they are checked.</summary>
    public string str_inputIndex = "";

    /// <summary>Which hints are shown meanwhile; none leaves those of the row before.</summary>
    public string str_indexOfTipGroup = "";

    internal static int[] Read(string numbers) =>
        [.. numbers.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
}
