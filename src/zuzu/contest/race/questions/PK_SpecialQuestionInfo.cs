namespace Zuzu;

/// <summary>Three kinds of questions that no bank can give, each with several blanks.</summary>
public static class PK_SpecialQuestionInfo
{
    /// <summary>Add ten, and take away what was too much.</summary>
    public static readonly string[] str_901_form =
    [
        "2+9=12-1=11", "3+9=13-1=12", "4+9=14-1=13", "5+9=15-1=14", "6+9=16-1=15", "7+9=17-1=16", "8+9=18-1=17", "3+8=13-2=11",
        "4+8=14-2=12", "5+8=15-2=13", "6+8=16-2=14", "7+8=17-2=15", "9+8=18-1=17", "4+7=14-3=11", "5+7=15-3=12", "6+7=16-3=13",
        "8+7=17-2=15", "9+7=17-1=16", "7+6=16-3=13", "8+6=16-2=14", "9+6=16-1=15", "7+5=15-3=12", "8+5=15-2=13", "9+5=15-1=14",
        "7+4=14-3=11", "8+4=14-2=12", "9+4=14-1=13", "8+3=13-2=11", "9+3=13-1=12", "9+2=12-1=11",
    ];

    /// <summary>Take away from the ten, and add what is left of it.</summary>
    public static readonly string[] str_902_form =
    [
        "11-9=1+1=2", "11-8=1+2=3", "11-7=1+3=4", "11-6=1+4=5", "12-9=2+1=3", "12-8=2+2=4", "12-7=2+3=5", "12-6=2+4=6",
        "13-9=3+1=4", "13-8=3+2=5", "13-7=3+3=6", "13-6=3+4=7", "14-9=4+1=5", "14-8=4+2=6", "14-7=4+3=7", "14-6=4+4=8",
        "15-9=5+1=6", "15-8=5+2=7", "15-7=5+3=8", "15-6=5+4=9", "16-9=6+1=7", "16-8=6+2=8", "16-7=6+3=9", "17-9=7+1=8",
        "17-8=7+2=9", "18-9=8+1=9",
    ];

    /// <summary>Products of which only the last digit is shown.</summary>
    public static readonly string[] str_903_form =
        ["3*7=21", "6*7=42", "7*9=63", "3*8=24", "5*9=45", "7*8=56", "3*9=27", "6*8=48", "7*7=49"];

    /// <summary>All questions of a kind, as new records; none for a number that is no kind.</summary>
    public static List<QuestionInfo> SetQuestionInfo(int _id) => _id switch
    {
        901 => Make(_id, str_901_form, "a+b=1a-c=1d", "c_1d", names: [0, 2, 7, 10], blanks: [7, 9, 10]),
        902 => Make(_id, str_902_form, "1a-b=a+c=d", "c_d", names: [1, 3, 7, 9], blanks: [7, 9]),
        903 => Make(_id, str_903_form, "a*b=cd", "a_b_c", names: [0, 2, 4, 5], blanks: [0, 2, 4]),
        _ => [],
    };

    private static List<QuestionInfo> Make(int id, string[] sums, string form, string emptys, int[] names, int[] blanks) =>
    [
        .. sums.Select(sum =>
        {
            var question = new QuestionInfo
            {
                questionBankID = id,
                str_form = form,
                str_emptys = emptys,
                str_question = sum,
                str_num = string.Join('_', "abcd".Zip(names, (name, place) => $"{name}:{sum[place]}")),
            };
            question.list_emptyIndexs.AddRange(blanks);
            question.list_strAns.AddRange(blanks.Select(place => $"{sum[place]}"));
            return question;
        }),
    ];
}
