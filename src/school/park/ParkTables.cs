using static School.WrittenTable;

namespace School;

/// <summary>The ranks and the steps of the park, from the very tables that the app plays by.</summary>
static class ParkTables
{
    public const int Rooms = 6;

    public static readonly Rank[] Ranks = [.. Rows("park/ranks").Select(row => new Rank(Int(row[0]), Int(row[2]), Int(row[5])))];

    private static readonly int[] RoomOfStep = [.. Rows("park/steps").Select(row => Int(row[1]))];

    public static int Steps(long room) => RoomOfStep.Count(own => own == room);

    /// <summary>Stars are counted on without end in the highest rank only.</summary>
    public static bool IsRank(long level, long stars) =>
        level >= 0 && level < Ranks.Length && stars >= 0
        && stars < (level == Ranks.Length - 1 ? int.MaxValue : Ranks[level].Stars);

    /// <param name="Stars">So many stars lead to the next rank.</param>
    /// <param name="FirstWin">The energy for the first win in a room.</param>
    public sealed record Rank(int BigLevel, int Stars, int FirstWin);
}
