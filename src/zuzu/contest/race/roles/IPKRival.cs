namespace Zuzu;

/// <summary>A racer of the computer, in either mode.</summary>
public interface IPKRival
{
    /// <summary>Begins to think about its question, anew if it was thinking already.</summary>
    void AutoAnsQuestion();
}
