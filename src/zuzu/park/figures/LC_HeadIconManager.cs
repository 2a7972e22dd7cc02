using Stage;

namespace Zuzu;

/// <summary>Holds the built-in faces: those of the computer players, and those of children who have chosen none.</summary>
public sealed class LC_HeadIconManager : Component
{
    private static LC_HeadIconManager? instance;

    /// <summary>For whom it is not known whether it is a boy or a girl.</summary>
    public Art? defualtIcon;
    public Art? boy, girl;
    public List<Art> AIIcons = [];

    /// <summary>The one that was shown last, also when its scene is gone; where there never was one, the stored one.</summary>
    public static LC_HeadIconManager Instance =>
        instance ??= Library.Template(nameof(LC_HeadIconManager)).Get<LC_HeadIconManager>()!;

    /// <summary>The id of any face of a computer player.</summary>
    public string GetAIIconId() => $"{ToolKit.Random(0, AIIcons.Count)}";

    /// <summary>The face of an id; the usual one for an empty id and for a number that has none. A word counts as 0.</summary>
    public Art? GetAIIcon(string iconId, Sex_Type? sex = null) =>
        (iconId == "" ? null : AIIcons.ElementAtOrDefault(int.TryParse(iconId, out var number) ? number : 0)) ?? GetDefualtIcon(sex);

    /// <summary>The child's own face of an id.</summary>
    public Art? GetOwnIcon(string iconId = "") => GetAIIcon(iconId, LC_PersistentData.Instance.SelfInfo?.sex);

    /// <summary>The usual face.</summary>
    public Art? GetDefualtIcon(Sex_Type? sex = null) => sex switch
    {
        Sex_Type.Boy => boy,
        Sex_Type.Girl => girl,
        _ => defualtIcon,
    };

    protected override void OnShown() => instance = this;
}
