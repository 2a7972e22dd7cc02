/*
 * Reads the table of question banks, indexes it by Qbank_id and then initializes QuestionBank.
 */
namespace Zuzu;

/// <summary>The question banks of the runner games.</summary>
public sealed class ParkourCsv_QuestionBankInfo : CsvReader<QuestionAttribute, ParkourCsv_QuestionBankInfo>
{
    public Dictionary<int, QuestionAttribute> configDics { get; private set; } = [];

    protected override string TableName => "PackourQuestionBank";

    public QuestionAttribute? GetQuestionAttributeByID(int key) => configDics.GetValueOrDefault(key);

    protected override void LoadOver()
    {
        configDics = IndexBy(row => row.Qbank_id);
        // Comes after the index is set, so a lookup made during this call finds the new rows.
        QuestionBank.Instance.ManualInitialization(true);
    }
}
