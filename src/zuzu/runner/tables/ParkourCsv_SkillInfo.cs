/*
 * Reads the skill table and indexes its rows by Sk_id once they are loaded.
 */
namespace Zuzu;

/// <summary>The skills of the runner games.</summary>
public sealed class ParkourCsv_SkillInfo : CsvReader<SkillAttribute, ParkourCsv_SkillInfo>
{
    public Dictionary<int, SkillAttribute> configDics { get; private set; } = [];

    protected override string TableName => "PackourSkillInfo";

    /// <summary>
    /// An unknown id gives null, as does any id while the table is not loaded.
    /// </summary>
    public SkillAttribute? GetSkillAttributeByID(int skillID) => configDics.GetValueOrDefault(skillID);

    protected override void LoadOver() => configDics = IndexBy(row => row.Sk_id);
}
