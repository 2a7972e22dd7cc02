using Stage;

namespace Zuzu;

/// <summary>Turns a sum into a puzzle: chooses the variable that the child has to type.</summary>
internal static class Blanks
{
    private const char Widening = '!';

    public static QuestionInfo Choose(QuestionInfo question)
    {
        var marks = question.str_emptys.Split('_', StringSplitOptions.RemoveEmptyEntries);
        var mark = marks is [] ? "" : Chance.OneOf(marks);
        foreach (var pair in question.str_num.Split('_', StringSplitOptions.RemoveEmptyEntries).Where(pair => pair.Length > 3))
            question.str_form = question.str_form.Replace(pair[..1], pair[..1].PadRight(pair.Length - 2, Widening));
        var ranges = new List<(int Start, int End)>();
        Find(question.str_form, mark, 0, ranges);
        foreach (var (number, (start, end)) in ranges.Index())
        {
            if (end > question.str_question.Length)
                throw Beyond(question, number);
            for (var place = start; place < end; place++)
            {
                question.list_strAns.Add(question.str_question[place].ToString());
                question.list_emptyIndexs.Add(place);
            }
        }
        return question;
    }

    /// <summary>Adds a range for each place where a widened form has the mark; its end lies behind it.</summary>
    public static void Find(string form, string mark, int begin, List<(int Start, int End)> ranges)
    {
        for (var end = 0; mark != "" && form.IndexOf(mark, end, StringComparison.Ordinal) is >= 0 and var start;)
        {
            end = start + mark.Length;
            while (end < form.Length && form[end] == Widening)
                end++;
            ranges.Add((begin + start, begin + end));
        }
    }

    private static FormatException Beyond(QuestionInfo question, int range)
    {
        var error = new FormatException($"a blank of '{question.str_form}' lies beyond '{question.str_question}'");
        Log.Error(error.Message);
        U.Log($"ID:_{question.questionBankID}__strq:___{question.str_question}  __I:_ {range}");
        return error;
    }
}
