namespace Zuzu;

/// <summary>What the child submits: an exercise, or the piece of one that holds the answer. Help goes by it.</summary>
public interface ISubmitted
{
    AnswerState Answer { get; }
}
