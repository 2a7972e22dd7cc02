using System.Globalization;

namespace Bench;

/// <summary>Something measured, and what it should stay below.</summary>
internal readonly record struct Figure(string Name, double Value, string Unit, double Aim)
{
    public override string ToString()
    {
        var value = Value.ToString(Value < 10 ? "0.0" : "0", CultureInfo.InvariantCulture);
        var verdict = Value <= Aim ? "" : "   <- too much";
        return $"{Name,-58} {value,8} {Unit,-6} (aim {Aim.ToString(CultureInfo.InvariantCulture)}){verdict}";
    }
}
