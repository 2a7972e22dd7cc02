namespace Zuzu;

/// <summary>A child's best run of the day.</summary>
/// <param name="rank">Counted from 0.</param>
/// <param name="amount">The envelopes that it has won.</param>
/// <param name="time">In seconds.</param>
public sealed record LC_ActivityRankData(string user_id, int rank, int amount, string time, string name, string avatar,
    Sex_Type sex);
