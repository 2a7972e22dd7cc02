using System.Globalization;

namespace Workshop;

/// <summary>A line of `pictures.tsv`: sizes are units of the screen, the borders keep their size when it is stretched.</summary>
public sealed record Picture(string Path, double Width, double Height, double[] Borders, double Density)
{
    public override string ToString() =>
        string.Join('\t', [Path, .. ((double[])[Width, Height, .. Borders, Density]).Select(n => n.ToString(CultureInfo.InvariantCulture))]);
}
