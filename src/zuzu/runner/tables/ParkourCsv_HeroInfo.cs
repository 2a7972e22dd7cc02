/*
 * Reads the hero table and indexes its rows by hero_id once they are loaded.
 */
namespace Zuzu;

/// <summary>The characters of the runner games.</summary>
public sealed class ParkourCsv_HeroInfo : CsvReader<HeroAttribute, ParkourCsv_HeroInfo>
{
    public Dictionary<int, HeroAttribute> configDics { get; private set; } = [];

    protected override string TableName => "PackourHeroInfo";

    /// <summary>
    /// Gives null for an unknown id, and for every id before LoadOver has run.
    /// </summary>
    public HeroAttribute? GetHeroAttributeByID(int heroID) => configDics.GetValueOrDefault(heroID);

    protected override void LoadOver() => configDics = IndexBy(row => row.hero_id);
}
