namespace Zuzu;

/// <summary>The levels of the computer players.</summary>
public sealed class ParkourCsv_AIInfo : CsvReader<ParkourAIConfig, ParkourCsv_AIInfo>
{
    /// <summary>The gentlest level, which the table has to hold.</summary>
    public const string FirstLevel = "1";

    public Dictionary<string, ParkourAIConfig> AllConfigDics { get; private set; } = [];

    protected override string TableName => "PackourAI";

    /// <summary>The row of a level; the first for one that there is not.</summary>
    public ParkourAIConfig GetAIConfigByLevel(string aiLevel) =>
        AllConfigDics.GetValueOrDefault(aiLevel) ?? AllConfigDics[FirstLevel];

    protected override void LoadOver() => AllConfigDics = IndexBy(row => row.Level);
}
