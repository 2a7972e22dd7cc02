namespace Zuzu;

/// <summary>A question bank: a form, and the values that its variables may have. See docs/questions.md.</summary>
public class QuestionAttribute : ConfigBase
{
    /// <summary>The bank that serves where a table names none that can.</summary>
    public const int DefaultBank = 1001;

    public int Qbank_id { get; set; }
    public string Qbank_description { get; set; } = "";

    /// <summary>The question with a letter for each number: "a+b=c".</summary>
    public string Qbank_form { get; set; } = "";

    /// <summary>What gives the result: "a+b".</summary>
    public string Qbank_formula { get; set; } = "";

    /// <summary>The letter of the result.</summary>
    public string Qbank_numX { get; set; } = "";

    /// <summary>The ranges of the free variables: "[a_1_9];[b_1_10-a]".</summary>
    public string Qbank_condition_1 { get; set; } = "";

    /// <summary>The ranges of variables that depend on all of those.</summary>
    public string Qbank_condition_2 { get; set; } = "";

    /// <summary>What has to hold for a value of the second condition.</summary>
    public string Qbank_condition_3 { get; set; } = "";

    /// <summary>The range of the result; counts only together with the third condition.</summary>
    public string Qbank_ansCondition { get; set; } = "";

    /// <summary>The letters that may be left blank: "a_b".</summary>
    public string Qbank_empty { get; set; } = "";

    public string Qbank_ParnetID { get; set; } = "";
    public string Qbank_isShuShi { get; set; } = "";
    public string Qbank_isTogetherInput { get; set; } = "";
}
