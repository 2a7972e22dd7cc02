namespace Zuzu;

/// <summary>Where questions of the quiz come from: a bank, or a picture puzzle that makes up its own.</summary>
public sealed class OX_QuestionInfo
{
    /// <summary>As the table writes it: "1001", or "s2008" for a puzzle.</summary>
    public string str_id = "";

    public int int_id;
    public bool isSpecial;

    /// <summary>Its questions come in gold envelopes.</summary>
    public bool isHard;

    /// <summary>All questions of the bank, and those that this run has not asked yet.</summary>
    public List<QuestionInfo> list_QInfo = [], list_unUseQInfo = [];

    /// <summary>No question comes twice before all have come; then each comes as a copy, to get blanks of its own.</summary>
    public QuestionInfo Draw() =>
        list_unUseQInfo is [] ? Chance.OneOf(list_QInfo).WithoutBlanks() : Chance.TakeFrom(list_unUseQInfo);
}
