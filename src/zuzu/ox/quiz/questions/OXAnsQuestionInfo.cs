namespace Zuzu;

/// <summary>The sum on the envelope, and what the child has typed into it.</summary>
public sealed class OXAnsQuestionInfo : AnswerSheet
{
    public OXAnsQuestionInfo(QuestionInfo question) : base(question) => NoteBlanks(str_replace = TextOf(question));

    public bool IsFull => !list_InputState.Contains(false);

    public bool IsRight => Enumerable.Range(0, list_inputText.Count).All(IsRightAt);

    /// <summary>Fills the first open blank; false when there is none.</summary>
    public bool Enter(string digit) => Change(list_InputState.IndexOf(false), digit);

    /// <summary>Opens the last filled blank; false when there is none.</summary>
    public bool Delete() => Change(list_InputState.LastIndexOf(true), Blank);

    public void Clear()
    {
        for (var blank = 0; blank < list_inputText.Count; blank++)
            Change(blank, Blank);
    }

    private bool Change(int blank, string character)
    {
        if (blank >= 0)
            str_replace = Fill(blank, character, str_replace);
        return blank >= 0;
    }
}
