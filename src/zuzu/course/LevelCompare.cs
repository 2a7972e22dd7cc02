namespace Zuzu;

/// <summary>Orders the records of parts by their number.</summary>
public class LevelCompare : IComparer<JsonData>
{
    public int Compare(JsonData? x, JsonData? y) => x == null ? throw new ArgumentException("x值为空")
        : y == null ? throw new ArgumentException("y值为空")
        : x.Int("number").CompareTo(y.Int("number"));
}
