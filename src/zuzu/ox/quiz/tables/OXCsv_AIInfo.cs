namespace Zuzu;

/// <summary>The kinds of computer players in the quiz.</summary>
public sealed class OXCsv_AIInfo : CsvReader<OX_AIInfo, OXCsv_AIInfo>
{
    public Dictionary<int, OX_AIInfo> configDics { get; private set; } = [];

    protected override string TableName => "OX_AIConfig";

    public OX_AIInfo? GetAttributeByID(int _ID) => configDics.GetValueOrDefault(_ID);

    protected override void LoadOver() => configDics = IndexBy(row => row.ID);
}
