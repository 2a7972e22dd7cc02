namespace Zuzu;

/// <summary>The levels of the quiz, for all grades.</summary>
public sealed class OXCsv_QuestionInfo : CsvReader<OX_QuestionAttribute, OXCsv_QuestionInfo>
{
    public Dictionary<int, OX_QuestionAttribute> configDics { get; private set; } = [];
    public Dictionary<int, List<OX_QuestionAttribute>> configqGradeDics { get; private set; } = [];

    protected override string TableName => "OX_PackourQuestion";

    public List<OX_QuestionAttribute>? GetQuestionAttributeByGrade(int qGrade) => configqGradeDics.GetValueOrDefault(qGrade);

    public OX_QuestionAttribute? GetQuestionAttributeByID(int _ID) => configDics.GetValueOrDefault(_ID);

    protected override void LoadOver()
    {
        configDics = IndexBy(row => row.Q_ID);
        configqGradeDics = ConfigList.GroupBy(row => row.QGrade).ToDictionary(grade => grade.Key, grade => grade.ToList());
    }
}
