namespace Zuzu;

/// <summary>The question on a platform's card, and what the child has typed into it. The lists have an entry a blank.</summary>
public sealed class PKFAnsQuestionInfo(QuestionInfo question)
{
    /// <summary>Where the blanks stand in the card's text, whose tags count too.</summary>
    public readonly List<int> list_emptyIndex = [];

    public readonly List<bool> list_InputState = [];
    public readonly List<string> list_inputText = [];

    public QuestionInfo q_info { get; } = question;

    /// <summary>The card's text before anything is typed.</summary>
    public string str_replace { get; set; } = "";

    public bool IsRightAt(int blank) => list_inputText[blank] == q_info.list_strAns[blank];
}
