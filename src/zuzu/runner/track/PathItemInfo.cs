using Stage;

namespace Zuzu;

/// <summary>The stretch of track between two questions.</summary>
/// <param name="isEmpty">All but its last three cubes are a gap.</param>
/// <param name="itemCount">Its cubes.</param>
public sealed record PathItemInfo(bool isEmpty, int itemCount)
{
    private const int LandingCubes = 3;

    /// <summary>Four to six cubes; one stretch in five has a gap of two or three.</summary>
    public static PathItemInfo Draw()
    {
        var hasGap = Engine.Luck.Next(10) < 2;
        return new(hasGap, Engine.Luck.Next(hasGap ? 2 : 1, 4) + LandingCubes);
    }

    public bool IsGapAt(int place) => isEmpty && place < itemCount - LandingCubes;
}
