/*
 * Finds and loads an item's optional data, extension, templates and sprites. Paths are built from
 * the kind and the number, so both must be set before anything is loaded. Json and extension stay
 * in properties once loaded, until a Clear method empties them. Templates and sprites come from
 * lists of entries, searched by type or, for the Custom type, by name; the SelectionMenu, InGame
 * and UnlockWindow methods are shortcuts into those searches.
 */
using Stage;

namespace Zuzu;

// What may lie in the bundles for an item beside its progress. The lessons that the server describes have none of it.
public partial class GameItem
{
    public List<LocalisableTemplateEntry> LocalisableTemplates { get; init; } = [];
    public List<LocalisableSpriteEntry> LocalisableSprites { get; init; } = [];

    public JsonData? JsonData { get; set; }
    public JsonData? JsonGameData { get; set; }
    public JsonData? JsonConfigurationData { get; set; }
    public GameItemExtension? GameItemExtensionData { get; set; }
    public GameItemExtension? GameItemExtensionGameData { get; set; }

    /// <summary>
    /// Character 3 gives "Character/Character_3", and its extension lies at
    /// "Character/Character_3_Extension".
    /// </summary>
    private string ResourceName => $"{IdentifierBase}/{IdentifierBase}_{number}";
    private string ExtensionName => ResourceName + "_Extension";

    /// <summary>The item of a number as it lies in the bundles, or null.</summary>
    public static T? LoadFromResources<T>(string typeName, int num, int worldNumber = -1) where T : GameItem
    {
        // A negative world number leaves the world's folder out: "Level" and 12 give
        // "Level/Level_12", and with world 3 "Level/World3/Level_12".
        var item = GameManager.LoadResource<T>($"{typeName}/{(worldNumber < 0 ? "" : $"World{worldNumber}/")}{typeName}_{num}");
        // The number is set here because progress keys are made from it. InitialiseRuntimeValues
        // is not called, so the counters are not there yet.
        item?.number = num;
        return item;
    }

    public void LoadData()
    {
        LoadJsonData();
        if (GameItemExtensionData == null)
            LoadGameItemExtension();
    }

    public void LoadJsonData()
    {
        // Parsing happens only when this call did the loading, so repeated calls don't parse
        // twice. If nothing was found the property stays null, and the next call tries again.
        if (JsonData == null && (JsonData = LoadJsonDataFile(ResourceName)) != null)
            ParseJsonData(JsonData);
    }

    public JsonData? LoadJsonGameData()
    {
        // LoadData doesn't load this second file; it has to be asked for here. It is kept and
        // parsed once in the same way.
        if (JsonGameData == null && (JsonGameData = LoadJsonDataFile($"{IdentifierBase}/{IdentifierBase}_GameData_{number}")) != null)
            ParseJsonGameData(JsonGameData);
        return JsonGameData;
    }

    public JsonData? LoadJsonDataFile(string path) => JsonData.Parse(GameManager.LoadText(path));

    /// <summary>
    /// Empty hook for kinds that read fields from their json; JsonData is already set when it runs.
    /// </summary>
    public virtual void ParseJsonData(JsonData json)
    {
    }

    public virtual void ParseJsonGameData(JsonData json)
    {
    }

    /// <summary>
    /// The next LoadJsonData reads the file and parses it again.
    /// </summary>
    public void ClearJsonData() => JsonData = null;
    public void ClearJsonGameData() => JsonGameData = null;

    public void LoadGameItemExtension() =>
        GameItemExtensionData = GameManager.LoadResource<GameItemExtension>(ExtensionName);

    public void ClearGameItemExtension() => GameItemExtensionData = null;

    /// <summary>The further data, if it is of this class. What lies in the bundles becomes one of the class that asks first.</summary>
    public T? GetExtension<T>() where T : GameItemExtension
    {
        // Data of exactly the base class is loaded again as T and replaces it; if that load finds
        // nothing, the base data stays and the cast below gives null. Data already of a derived
        // class is never reloaded, so asking for a different, unrelated class gives null. Nothing
        // is loaded while the property is null: LoadData or LoadGameItemExtension has to come
        // first.
        if (GameItemExtensionData?.GetType() == typeof(GameItemExtension))
            GameItemExtensionData = GameManager.LoadResource<T>(ExtensionName) ?? GameItemExtensionData;
        return GameItemExtensionData as T;
    }

    /// <summary>
    /// The first matching entry wins. The name counts only for Custom; for other types it is
    /// ignored.
    /// </summary>
    public LocalisableTemplate? GetLocalisableTemplate(LocalisableTemplateType type, string name = "") =>
        LocalisableTemplates.Find(entry => type == LocalisableTemplateType.Custom ? entry.Name == name : entry.LocalisableTemplateType == type)
            ?.LocalisableTemplate;

    public SceneObject? GetTemplate(
        LocalisableTemplateType type, string name = "", string? language = null, bool fallbackToDefault = true) =>
        GetLocalisableTemplate(type, name)?.GetTemplate(language, fallbackToDefault);

    public SceneObject? GetTemplateSelectionMenu(string? language = null, bool fallbackToDefault = true) =>
        GetTemplate(LocalisableTemplateType.SelectionMenu, "", language, fallbackToDefault);

    public SceneObject? GetTemplateInGame(string? language = null, bool fallbackToDefault = true) =>
        GetTemplate(LocalisableTemplateType.InGame, "", language, fallbackToDefault);

    /// <summary>Puts a copy of the item's template below an object; null when it has none.</summary>
    public SceneObject? InstantiateTemplate(
        LocalisableTemplateType type, string name = "", SceneObject? parent = null, bool worldPositionStays = false)
    {
        // To keep its place in the world, the copy is made without a parent and moved under it
        // afterwards; otherwise it is made under the parent directly. With no parent given, it
        // stays without one either way.
        var copy = GetTemplate(type, name)?.Copy(worldPositionStays ? null : parent);
        if (worldPositionStays && parent != null)
            copy?.PutUnder(parent, keepPlace: true);
        return copy;
    }

    public SceneObject? InstantiateTemplateSelectionMenu(SceneObject? parent = null, bool worldPositionStays = false) =>
        InstantiateTemplate(LocalisableTemplateType.SelectionMenu, "", parent, worldPositionStays);

    public SceneObject? InstantiateTemplateInGame(SceneObject? parent = null, bool worldPositionStays = false) =>
        InstantiateTemplate(LocalisableTemplateType.InGame, "", parent, worldPositionStays);

    public LocalisableSprite? GetLocalisableSprite(LocalisableSpriteType type, string name = "") =>
        LocalisableSprites.Find(entry => type == LocalisableSpriteType.Custom ? entry.Name == name : entry.LocalisableSpriteType == type)
            ?.LocalisableSprite;

    public Art? GetSprite(LocalisableSpriteType type, string name = "", string? language = null, bool fallbackToDefault = true) =>
        GetLocalisableSprite(type, name)?.GetSprite(language, fallbackToDefault);

    public Art? GetSpriteByName(string name, string? language = null, bool fallbackToDefault = true) =>
        GetSprite(LocalisableSpriteType.Custom, name, language, fallbackToDefault);

    /// <summary>
    /// Looks at the type alone, so for Custom it takes the first such entry whatever its name;
    /// GetSpriteByName tells them apart.
    /// </summary>
    public Art? GetSpriteByType(LocalisableSpriteType type, string? language = null, bool fallbackToDefault = true) =>
        LocalisableSprites.Find(entry => entry.LocalisableSpriteType == type)?.LocalisableSprite.GetSprite(language, fallbackToDefault);

    public Art? GetSpriteSelectionMenu(string? language = null, bool fallbackToDefault = true) =>
        GetSpriteByType(LocalisableSpriteType.SelectionMenu, language, fallbackToDefault);

    public Art? GetSpriteInGame(string? language = null, bool fallbackToDefault = true) =>
        GetSpriteByType(LocalisableSpriteType.InGame, language, fallbackToDefault);

    public Art? GetSpriteUnlockWindow(string? language = null, bool fallbackToDefault = true) =>
        GetSpriteByType(LocalisableSpriteType.UnlockWindow, language, fallbackToDefault);
}
