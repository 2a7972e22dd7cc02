namespace Zuzu;

/// <summary>Makes single questions of a bank by drawing values, without working out all of them.</summary>
public sealed class QuestionBank_New : SingleFramework<QuestionBank_New>
{
    /// <summary>How often values are drawn anew when they leave a later variable without one.</summary>
    private const int Tries = 100;

    private readonly OrderedDictionary<string, List<(int Min, int Max)>> knownConditions = [];
    private readonly OrderedDictionary<string, List<(string Min, string Max)>> unKnownConditions = [];
    private readonly OrderedDictionary<string, List<(string Min, string Max)>> unKnownConditions2 = [];
    private Draft draft;

    /// <summary>The bank of the question that was made last.</summary>
    public QuestionAttribute? Q_attribute { get; private set; }

    public QuestionInfo? Q_questionInfo { get; private set; }

    public string str_Qformula => draft.Formula ?? "";

    /// <summary>A new question of a bank, without blanks.</summary>
    public QuestionInfo GetOneQuestionByQID(int _QID)
    {
        var row = Q_attribute = ParkourCsv_QuestionBankInfo.Instance.configDics[_QID];
        Q_questionInfo = null;
        knownConditions.Clear();
        unKnownConditions.Clear();
        Conditions.ReadFirst(row.Qbank_condition_1, knownConditions, unKnownConditions);
        for (var attempt = 0; attempt < Tries && knownConditions.Count > 0; attempt++)
        {
            draft = new Draft(row);
            if (DrawFirstCondition() && CheckCondition_2())
                return GetReplaceQuestion();
        }
        throw new FormatException($"the conditions of bank {_QID} allow no question");
    }

    /// <summary>
    /// Gives each variable of the second condition the smallest value that it may have; false if one may have none.
    /// </summary>
    public bool CheckCondition_2()
    {
        unKnownConditions2.Clear();
        Conditions.ReadSecond(draft.Row.Qbank_condition_2, unKnownConditions2);
        string[] earlier = [.. knownConditions.Keys, .. unKnownConditions.Keys];
        return unKnownConditions2.All(each =>
            Give(each.Key, draft.AcceptedIn(Chance.OneOf(each.Value), earlier, each.Key).Take(1)));
    }

    /// <summary>Gives the question its result.</summary>
    public QuestionInfo GetReplaceQuestion() => Q_questionInfo = draft.Solve();

    /// <summary>A place in the run's banks, by their weights; -1 when they have none.</summary>
    public int GetQuestionIDByList() => Chance.ByWeight(ParkourGlobalData.list_questionWeights);

    /// <summary>A new question of one of the run's banks, with its blanks.</summary>
    public QuestionInfo GetOneQuestion()
    {
        var banks = ParkourGlobalData.list_questionIDs;
        return GetOneQuestionOfPK(banks[Chance.OrAny(GetQuestionIDByList(), banks.Count)]);
    }

    /// <summary>A new question of a bank, with its blanks.</summary>
    public QuestionInfo GetOneQuestionOfPK(int qid) => SetQuestionEmpty(GetOneQuestionByQID(qid));

    /// <inheritdoc cref="QuestionBank.SetQuestionEmpty"/>
    public QuestionInfo SetQuestionEmpty(QuestionInfo question) => Blanks.Choose(question);

    /// <inheritdoc cref="Blanks.Find"/>
    public void GetAnsStrIndexs(string text, string mark, int begin, List<(int Start, int End)> ranges) =>
        Blanks.Find(text, mark, begin, ranges);

    private bool DrawFirstCondition() =>
        knownConditions.All(each => Chance.OneOf(each.Value) is var (min, max) && Give(each.Key, Conditions.Between(min, max)))
        && unKnownConditions.All(each => Give(each.Key, draft.ValuesIn(Chance.OneOf(each.Value), knownConditions.Keys)));

    private bool Give(string name, IEnumerable<int> values)
    {
        var count = values.Count();
        if (count > 0)
            draft = draft.With(name, values.ElementAt(ToolKit.Random(0, count)));
        return count > 0;
    }
}
