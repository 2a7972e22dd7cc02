namespace Zuzu;

/// <summary>
/// A question of a bank in the making: its text, its values and its formula, as far as its variables have values.
/// </summary>
internal readonly record struct Draft(QuestionAttribute Row, string Question, string Values, string Formula)
{
    /// <summary>One in which no variable has a value yet.</summary>
    public Draft(QuestionAttribute row) : this(row, row.Qbank_form, "", row.Qbank_formula)
    {
    }

    public Draft(QuestionAttribute row, QuestionInfo question, string formula)
        : this(row, question.str_question, question.str_num, formula)
    {
    }

    public Draft With(string name, int value) => new(Row,
        Question.Replace(name, $"{value}"),
        Values == "" ? $"{name}:{value}" : Values.Contains(name) ? Values : $"{Values}_{name}:{value}",
        Formula.Replace(name, $"{value}"));

    /// <summary>The values of a range whose bounds may name earlier variables.</summary>
    public IEnumerable<int> ValuesIn((string Min, string Max) range, IEnumerable<string> earlier) =>
        Conditions.Between(Arithmetic.Value(Fill(range.Min, earlier)), Arithmetic.Value(Fill(range.Max, earlier)));

    /// <summary>
    /// Those values of a range that the third condition, and with it the answer condition, let a variable have.
    /// </summary>
    public IEnumerable<int> AcceptedIn((string Min, string Max) range, IEnumerable<string> earlier, string name)
    {
        var values = ValuesIn(range, earlier);
        if (Row.Qbank_condition_3 == "")
            return values;
        var (test, formula, results) = (Fill(Row.Qbank_condition_3, earlier), Formula, Row.Qbank_ansCondition);
        return values.Where(value => Arithmetic.Holds(test.Replace(name, $"{value}"))
            && (results == "" || Conditions.Allows(results, Arithmetic.Value(formula.Replace(name, $"{value}")))));
    }

    public QuestionInfo ToRecord() => new() { str_question = Question, str_num = Values };

    /// <summary>The whole question, with its result and what its bank says of it.</summary>
    public QuestionInfo Solve()
    {
        var question = With(Row.Qbank_numX, Arithmetic.Value(Formula)).ToRecord();
        question.questionBankID = Row.Qbank_id;
        question.str_form = Row.Qbank_form;
        question.str_emptys = Row.Qbank_empty;
        question.str_parentQID = Row.Qbank_ParnetID;
        question.isShuShi = Row.Qbank_isShuShi;
        question.isTogetherInput = Row.Qbank_isTogetherInput;
        return question;
    }

    /// <summary>A name stands for one character: that of the question at the place where the form has the name.</summary>
    private string Fill(string expression, IEnumerable<string> names)
    {
        foreach (var name in names)
        {
            if (!expression.Contains(name))
                continue;
            var place = Row.Qbank_form.IndexOf(name, StringComparison.Ordinal);
            if (place < 0)
                throw new FormatException($"'{expression}' names {name}, which '{Row.Qbank_form}' does not hold");
            expression = expression.Replace(name, Question[place].ToString());
        }
        return expression;
    }
}
