namespace Zuzu;

public enum LocalisableTemplateType
{
    /// <summary>Found by its name.</summary>
    Custom = 0,
    SelectionMenu = 1,
    InGame = 2,
    UnlockWindow = 3,
    SelectionPreview = 4,
}
