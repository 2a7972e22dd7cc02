namespace Zuzu;

/// <summary>The levels of the races that go by grade: those of the season and its training.</summary>
public sealed class PKCsv_QuestionInfo : CsvReader<PK_QuestionAttribute, PKCsv_QuestionInfo>
{
    public Dictionary<int, PK_QuestionAttribute> configDics { get; private set; } = [];

    protected override string TableName => "PK_Questions";

    public PK_QuestionAttribute? GetQuestionAttributeByID(int _ID) => configDics.GetValueOrDefault(_ID);

    protected override void LoadOver() => configDics = IndexBy(row => row.ID);
}
