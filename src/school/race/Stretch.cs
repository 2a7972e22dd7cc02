namespace School;

/// <summary>A stretch of time in Unix seconds; both ends belong to it.</summary>
readonly record struct Stretch(long Start, long End)
{
    public bool Holds(long moment) => Start <= moment && moment <= End;
}
