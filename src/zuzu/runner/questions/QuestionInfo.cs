namespace Zuzu;

/// <summary>One sum of the runner games. Its properties, in their order, are the columns of a bank file.</summary>
public class QuestionInfo
{
    /// <summary>The right character of each blank, from left to right; empty until the blanks are chosen.</summary>
    public readonly List<string> list_strAns = [];

    /// <summary>Where those characters stand in <see cref="str_question"/>.</summary>
    public readonly List<int> list_emptyIndexs = [];

    public int questionBankID { get; set; }

    /// <summary>"a+b=c"; once the blanks are chosen it lines up with the question: "a+b!=c!".</summary>
    public string str_form { get; set; } = "";

    /// <summary>The names that may be left blank: "a_b".</summary>
    public string str_emptys { get; set; } = "";

    /// <summary>"3+15=18".</summary>
    public string str_question { get; set; } = "";

    /// <summary>"a:3_b:15_c:18".</summary>
    public string str_num { get; set; } = "";

    /// <summary>The bank whose picture puzzle shows this sum, if its own has none.</summary>
    public string str_parentQID { get; set; } = "";

    /// <summary>"1" for a sum in columns.</summary>
    public string isShuShi { get; set; } = "";

    /// <summary>"1" when one digit fills all blanks.</summary>
    public string isTogetherInput { get; set; } = "";

    /// <summary>A copy of a question whose blanks are not chosen yet.</summary>
    public QuestionInfo WithoutBlanks() => new()
    {
        questionBankID = questionBankID,
        str_form = str_form,
        str_emptys = str_emptys,
        str_question = str_question,
        str_num = str_num,
        str_parentQID = str_parentQID,
        isShuShi = isShuShi,
        isTogetherInput = isTogetherInput,
    };
}
