namespace Zuzu;

/// <summary>Gives all questions of a bank: from its file, or worked out from the bank's conditions.</summary>
public sealed partial class QuestionBank : SingleFramework<QuestionBank>
{
    /// <summary>All questions of a bank, as new records without blanks.</summary>
    public List<QuestionInfo> GetAllQuestionByQID(int id) =>
        QuestionBankPath != "" && File.Exists(FileOf(QuestionBankPath, id))
            ? GetLocalQuestionByQID(id)
            : GetQIdsBankItem(id).list_questionInfo;

    /// <summary>Works out a question for every combination of values that a bank allows.</summary>
    public QIdsBankItem GetQIdsBankItem(int id) => WorkOut(ParkourCsv_QuestionBankInfo.Instance.configDics[id]);

    /// <inheritdoc cref="GetQIdsBankItem"/>
    public static QIdsBankItem WorkOut(QuestionAttribute row)
    {
        var item = new QIdsBankItem { Q_attribute = row };
        Conditions.ReadFirst(row.Qbank_condition_1, item.knownConditions, item.unKnownConditions);
        CheckAllCondition(item);
        CheckCondition_1(item);
        CheckCondition_2(item);
        GetReplaceQuestion(item);
        return item;
    }

    /// <summary>Gives values to the variables whose bounds are numbers.</summary>
    public static void CheckAllCondition(QIdsBankItem item)
    {
        foreach (var (number, (name, ranges)) in item.knownConditions.Index())
            if (number == 0)
                Keep(item, ranges.SelectMany(range => Conditions.Between(range.Min, range.Max))
                    .Select(value => new Draft(item.Q_attribute).With(name, value)));
            else
                Spread(item, name, ranges, (_, range) => Conditions.Between(range.Min, range.Max), inPlace: ^1);
    }

    /// <summary>Gives values to the other variables of the first condition.</summary>
    public static void CheckCondition_1(QIdsBankItem item)
    {
        foreach (var (name, ranges) in item.unKnownConditions)
            Spread(item, name, ranges, (draft, range) => draft.ValuesIn(range, item.knownConditions.Keys), inPlace: ^1);
    }

    /// <summary>Gives values to the variables of the second condition.</summary>
    public static void CheckCondition_2(QIdsBankItem item)
    {
        Conditions.ReadSecond(item.Q_attribute.Qbank_condition_2, item.unKnownConditions2);
        string[] earlier = [.. item.knownConditions.Keys, .. item.unKnownConditions.Keys];
        foreach (var (name, ranges) in item.unKnownConditions2)
            Spread(item, name, ranges, (draft, range) => draft.AcceptedIn(range, earlier, name), inPlace: 0);
    }

    /// <summary>Gives every question its result.</summary>
    public static void GetReplaceQuestion(QIdsBankItem item)
    {
        foreach (var (place, draft) in DraftsOf(item).Index())
            item.list_questionInfo[place] = draft.Solve();
    }

    /// <summary>Chooses the blanks of a question and notes their answers in it.</summary>
    public QuestionInfo SetQuestionEmpty(QuestionInfo question) => Blanks.Choose(question);

    /// <inheritdoc cref="Blanks.Find"/>
    public void GetAnsStrIndexs(string text, string mark, int begin, List<(int Start, int End)> ranges) =>
        Blanks.Find(text, mark, begin, ranges);

    /// <summary>
    /// Makes of each question one for every value of a variable. One value of the last range takes its place, the others
    /// follow behind all; a question for which there is no value is dropped.
    /// </summary>
    private static void Spread<T>(QIdsBankItem item, string name, List<T> ranges,
        Func<Draft, T, IEnumerable<int>> valuesOf, Index inPlace)
    {
        var drafts = DraftsOf(item);
        var (front, behind) = (new List<Draft>(), new List<Draft>());
        foreach (var (number, range) in ranges.Index())
        {
            foreach (var draft in drafts)
            {
                var made = valuesOf(draft, range).Select(value => draft.With(name, value)).ToList();
                if (number == ranges.Count - 1 && made.Count > 0)
                {
                    front.Add(made[inPlace]);
                    made.RemoveAt(inPlace.GetOffset(made.Count));
                }
                behind.AddRange(made);
            }
        }
        Keep(item, front.Concat(behind));
    }

    private static List<Draft> DraftsOf(QIdsBankItem item) =>
        [.. item.list_questionInfo.Zip(item.list_Qformula, (question, formula) =>
            new Draft(item.Q_attribute, question, formula))];

    private static void Keep(QIdsBankItem item, IEnumerable<Draft> drafts)
    {
        item.list_questionInfo.Clear();
        item.list_Qformula.Clear();
        foreach (var draft in drafts)
        {
            item.list_questionInfo.Add(draft.ToRecord());
            item.list_Qformula.Add(draft.Formula);
        }
    }
}
