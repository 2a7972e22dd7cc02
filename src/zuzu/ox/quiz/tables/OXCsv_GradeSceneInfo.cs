namespace Zuzu;

/// <summary>Who runs against the child in the quiz, by grade.</summary>
public sealed class OXCsv_GradeSceneInfo : CsvReader<OX_GradeSceneInfo, OXCsv_GradeSceneInfo>
{
    public Dictionary<int, OX_GradeSceneInfo> configDics { get; private set; } = [];

    protected override string TableName => "OX_GradeSceneConfig";

    public OX_GradeSceneInfo? GetAttributeByID(int _GradeID) => configDics.GetValueOrDefault(_GradeID);

    protected override void LoadOver() => configDics = IndexBy(row => row.GradeID);
}
