namespace School;

/// <summary>An entry of a child's answers log.</summary>
/// <param name="Kind">What happened.</param>
/// <param name="Part">The class and the number of the part: "618*1601".</param>
/// <param name="Value">The seconds that a solved task took, or the wrong answer.</param>
sealed record Logged(int Kind, string Part, string Value)
{
    public const int Mistake = 1, Solved = 2, Opened = 4;
}
