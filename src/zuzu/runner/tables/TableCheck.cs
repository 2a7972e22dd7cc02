using System.Globalization;

namespace Zuzu;

/// <summary>
/// Finds what is wrong in the runner's tables, by working out every question of every bank. See docs/questions.md.
/// </summary>
public sealed partial class TableCheck
{
    private const int LongestRow = 11;
    private const StringSplitOptions Filled = StringSplitOptions.RemoveEmptyEntries;
    private const string Banks = "PackourQuestionBank", Steps = "PackourRankQuestion", Rivals = "PackourAI";
    private const string Heroes = "PackourHeroInfo", Skills = "PackourSkillInfo";
    private const string Levels = "PK_Questions", Races = "PK_QuestionsInfoNew";

    /// <summary>The race's own patterns that a table may name. The third has questions with two right answers.</summary>
    private static readonly string[] Patterns = ["s901", "s902"];

    private readonly Func<string, string> read;
    private readonly List<string> mistakes = [];
    private readonly Dictionary<int, List<QuestionInfo>> questions = [];

    /// <param name="read">Gives the text of a table by its name.</param>
    public TableCheck(Func<string, string> read)
    {
        this.read = read;
        Rows = Check<QuestionAttribute>(Banks, CheckBank);
        Check<QuestionAttribute>(Banks, row =>
            row.Qbank_ParnetID == "" || HasPanel(row.Qbank_ParnetID) ? null : $"there is no panel {row.Qbank_ParnetID}");
        var levels = Check<ParkourAIConfig>(Rivals, _ => null).ConvertAll(row => row.Level);
        var skills = Check<SkillAttribute>(Skills, _ => null).ConvertAll(row => $"{row.Sk_id}");
        Check<HeroAttribute>(Heroes, row =>
            Unknown("skill", Parts($"{row.hero_activeSkillIds}_{row.hero_passivitySkillIds}"), skills));
        Check<RankQuestionConfig>(Steps, row =>
            Enumerable.Range(0, 6).Select(room => CheckStep(row, room, levels)).FirstOrDefault(IsSaid));
        Check<PK_QuestionAttribute>(Levels, row => CheckLevel(row.QIds, row.QCount, row.QTime, row.AIAnsTime));
        Check<PK_QuestionAttributeNew>(Races, row =>
            CheckLevel(row.QIDs_1, row.QCount_1, row.QTime_1, row.AIAnsTime_1)
            ?? CheckLevel(row.QIDs_2, row.QCount_2, row.QTime_2, row.AIAnsTime_2)
            ?? CheckLevel(row.QIDs_3, row.QCount_3, row.QTime_3, row.AIAnsTime_3)
            ?? (row.IsHaveMysteriousSpace == 1 ? CheckBanks(row.QIDs_4) : null));
        CheckQuiz();
    }

    /// <summary>Each with its file and line.</summary>
    public IReadOnlyList<string> Mistakes => mistakes;

    /// <summary>The banks.</summary>
    public List<QuestionAttribute> Rows { get; }

    private List<T> Check<T>(string table, Func<T, string?> mistakeOf) where T : new()
    {
        var rows = new List<T>();
        foreach (var (number, line) in read(table).ReplaceLineEndings("\n").Split('\n').Index().Where(line => line.Item != ""))
        {
            if (CsvParser.DoParseByFileContent<T>("\n" + line) is not [var row])
                continue;
            rows.Add(row);
            if (mistakeOf(row) is { } mistake)
                mistakes.Add($"tables/{table}.csv:{number + 1}: {mistake}");
        }
        return rows;
    }

    private string? CheckBank(QuestionAttribute row)
    {
        if (row.Qbank_id < QuestionAttribute.DefaultBank)
            return $"the ids of banks begin at {QuestionAttribute.DefaultBank}";
        if (!questions.TryAdd(row.Qbank_id, []))
            return $"there is a bank {row.Qbank_id} already";
        if (Parts(row.Qbank_empty).DefaultIfEmpty("?").FirstOrDefault(name => !row.Qbank_form.Contains(name)) is { } blank)
            return $"the blank '{blank}' does not stand in {row.Qbank_form}";
        try
        {
            var all = questions[row.Qbank_id] = QuestionBank.WorkOut(row).list_questionInfo;
            return all.Count == 0 ? "the conditions allow no question" : all.Select(CheckQuestion).FirstOrDefault(IsSaid);
        }
        catch (FormatException error)
        {
            return error.Message;
        }
    }

    private static string? CheckQuestion(QuestionInfo question)
    {
        var sum = question.str_question;
        if (question.str_num.Contains('-'))
            return $"{sum} has a negative number";
        if (sum.Length > LongestRow)
            return $"{sum} is longer than {LongestRow} characters";
        if (!IsTrue(sum))
            return $"{sum} is false";
        if (question.isShuShi == "1" && (sum[^3] != '=' || !question.str_form.EndsWith("=" + question.str_emptys)))
            return $"{sum} stands in columns, so its blank is its result, and that has two digits";
        return null;
    }

    /// <summary>"17÷5=3%2" says that 2 is left over.</summary>
    private static bool IsTrue(string sum) => sum.Replace('×', '*').Split('÷', '=', '%') switch
    {
        [var left, var right] => Arithmetic.Value(left) == Arithmetic.Value(right),
        [var whole, var by, var times] => IsDivision(whole, by, times, "0"),
        [var whole, var by, var times, var rest] => IsDivision(whole, by, times, rest),
        _ => false,
    };

    private static bool IsDivision(string whole, string by, string times, string rest) =>
        Arithmetic.Holds($"{whole} == ({by}) * ({times}) + {rest} && {rest} < {by}");

    private string? CheckStep(RankQuestionConfig row, int room, List<string> levels)
    {
        var columns = row.ColumnsOf(room)!;
        var banks = Parts(columns[0]);
        return Unknown("bank", banks, questions.Keys.Select(id => $"{id}"))
            ?? Unknown("level of rivals", Parts(columns[2]), levels)
            ?? (room == 1 ? banks.SelectMany(id => questions[int.Parse(id)])
                .Select(sum => CheckPuzzle(row.rankLevel, sum)).FirstOrDefault(IsSaid) : null);
    }

    /// <summary>The panels of these steps are true only for sums across ten.</summary>
    private static string? CheckPuzzle(int step, QuestionInfo question)
    {
        var values = SpecialQuestionBank.Str_TO_Lis(question.str_num).ConvertAll(int.Parse);
        return step switch
        {
            >= 4 and <= 6 when (question.str_form, values) is not ("a+b=c", [< 10, < 10, >= 10]) =>
                $"step {step} of room 1 takes only sums a+b=c that carry, not {question.str_question}",
            >= 7 and <= 9 when (question.str_form, values) is not ("1a-b=c", [< 10, < 10, < 10]) =>
                $"step {step} of room 1 takes only sums 1a-b=c that borrow, not {question.str_question}",
            _ => null,
        };
    }

    private string? CheckLevel(string banks, string counts, string seconds, string rivalSeconds)
    {
        var (groups, numbers) = (banks.Split('/', Filled), counts.Split('/', Filled));
        if (numbers.Length != groups.Length || !numbers.All(IsWhole))
            return $"each group of '{banks}' needs a whole number as its count, not '{counts}'";
        if (seconds != "" && !IsWhole(seconds))
            return $"'{seconds}' is no whole number of seconds";
        if (rivalSeconds != "" && Parts(rivalSeconds).Count(IsDecimal) != 2)
            return $"the rivals' seconds are two numbers, not '{rivalSeconds}'";
        return CheckBanks(banks);
    }

    private string? CheckBanks(string list) =>
        list.Contains('/') && list.Contains('|') ? $"'{list}' has both groups and alternatives"
        : Parts(list.Replace('/', '_')) is not [_, ..] ids ? "a level names no bank"
        : Unknown("bank", ids, questions.Keys.Select(id => $"{id}").Concat(Patterns));

    private static bool IsWhole(string text) => int.TryParse(text, out _);

    private static bool IsDecimal(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out _);

    private static bool HasPanel(string id) =>
        int.TryParse(id, out var number) && SpecialQuestionBank.template_table.Contains(number);

    private static string? Unknown(string what, string[] ids, IEnumerable<string> known) =>
        ids.Except(known).Select(id => $"there is no {what} {id}").FirstOrDefault();

    private static string[] Parts(string list) => list.Split(['_', '|'], Filled);

    private static bool IsSaid(string? mistake) => mistake != null;
}
