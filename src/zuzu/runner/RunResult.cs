namespace Zuzu;

/// <summary>What a run hands to the park.</summary>
/// <param name="Finishers">All racers, the first one first.</param>
/// <param name="Win">The child has reached the end line in time.</param>
/// <param name="Answers">For each bank that was asked: its id, the child's right answers and its wrong ones.</param>
public sealed record RunResult(LC_RankSiteInfo[] Finishers, bool Win, List<int[]> Answers)
{
    /// <summary>Sorts racers by rank and gives each a place of its own, also those that shared one.</summary>
    public static LC_RankSiteInfo[] InOrder(LC_RankSiteInfo[] racers)
    {
        for (var place = 0; place < racers.Length; place++)
        {
            for (var later = place + 1; later < racers.Length; later++)
                if (racers[later].rank < racers[place].rank)
                    (racers[place], racers[later]) = (racers[later], racers[place]);
            racers[place].rank = place;
        }
        return racers;
    }
}
