namespace Stage;

/// <summary>A number for every share from 0 to 1; written "0:0 0.2:1 1:0", or "0 1 0" for even steps.</summary>
public sealed class ValueCurve
{
    private readonly Keys<float> keys;

    private ValueCurve(Keys<float> keys) => this.keys = keys;

    public static ValueCurve Read(string text) => new(Keys.ReadShares(text, Values.Number));

    /// <summary>Straight from key to key; before the first and after the last it stays.</summary>
    public float At(float share) => keys.Value(share);
}
