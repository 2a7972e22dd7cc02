using System.Text.Json.Nodes;

namespace School;

/// <summary>Children in the order of their results, each with its best one only. Places count from 1.</summary>
/// <param name="bestFirst">All results; of two equal ones the earlier stands first.</param>
/// <param name="whose">What the child of a result is known by.</param>
sealed class Ranking<T>(IEnumerable<T> bestFirst, Func<T, object> whose) where T : class
{
    /// <summary>So many rows go into a reply, unless its ranking says otherwise.</summary>
    private const int MostListed = 50;

    private readonly List<T> bests = [.. bestFirst.DistinctBy(whose)];

    public int Count => bests.Count;

    /// <summary>0 for a child that is not ranked.</summary>
    public int PlaceOf(object? child) => bests.FindIndex(best => whose(best).Equals(child)) + 1;

    public T? BestOf(object? child) => bests.ElementAtOrDefault(PlaceOf(child) - 1);

    /// <summary>A row for each of the first places, made of the place and its result.</summary>
    public JsonArray Top(Func<int, T, JsonObject> row, int most = MostListed) =>
        [.. bests.Take(most).Select((best, index) => row(index + 1, best))];
}
