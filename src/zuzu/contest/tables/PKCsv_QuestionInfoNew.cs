namespace Zuzu;

/// <summary>The races that are asked for by their number: those of the weekly contest.</summary>
public sealed class PKCsv_QuestionInfoNew : CsvReader<PK_QuestionAttributeNew, PKCsv_QuestionInfoNew>
{
    public Dictionary<int, PK_QuestionAttributeNew> configDics { get; private set; } = [];

    protected override string TableName => "PK_QuestionsInfoNew";

    public PK_QuestionAttributeNew? GetQuestionAttributeNewByID(int _ID) => configDics.GetValueOrDefault(_ID);

    protected override void LoadOver() => configDics = IndexBy(row => row.ID);
}
