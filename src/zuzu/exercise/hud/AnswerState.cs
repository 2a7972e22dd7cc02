namespace Zuzu;

/// <summary>What an answer is like before the child submits it, and so what helps.</summary>
public enum AnswerState
{
    /// <summary>The exercise can show the next step.</summary>
    Open,

    /// <summary>It would be refused. The mascot says how to find the right one.</summary>
    Wrong,

    /// <summary>The submit button beckons.</summary>
    Right,
}
