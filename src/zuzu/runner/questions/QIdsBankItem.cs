namespace Zuzu;

/// <summary>A bank while all its questions are worked out.</summary>
public class QIdsBankItem
{
    public QuestionAttribute Q_attribute = new();
    public readonly List<QuestionInfo> list_questionInfo = [];

    /// <summary>The formula of each question, with the values that it has so far.</summary>
    public readonly List<string> list_Qformula = [];

    /// <summary>Variables of the first condition whose bounds are numbers.</summary>
    public readonly OrderedDictionary<string, List<(int Min, int Max)>> knownConditions = [];

    /// <summary>Variables of the first condition with an expression for a bound.</summary>
    public readonly OrderedDictionary<string, List<(string Min, string Max)>> unKnownConditions = [];

    /// <summary>Variables of the second condition.</summary>
    public readonly OrderedDictionary<string, List<(string Min, string Max)>> unKnownConditions2 = [];
}
