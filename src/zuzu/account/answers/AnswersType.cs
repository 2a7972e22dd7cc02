namespace Zuzu;

/// <summary>What an entry of the answers log tells.</summary>
public enum AnswersType
{
    /// <summary>A task begins.</summary>
    start = 0,

    /// <summary>A wrong answer.</summary>
    error = 1,

    /// <summary>A task is solved.</summary>
    end = 2,

    /// <summary>The app starts, or is looked at again.</summary>
    init = 3,

    /// <summary>A lesson opens.</summary>
    startTolearn = 4,

    /// <summary>A lesson closes.</summary>
    endTolearn = 5,

    startToPage = 6,
    endToPage = 7,
}
