using Stage;

namespace Zuzu;

/// <summary>Holds the built-in faces: those of the computer players and the usual one.</summary>
public sealed class LC_HeadIconManager : Component
{
    private static LC_HeadIconManager? instance;

    public Art? defualtIcon;
    public List<Art> AIIcons = [];

    /// <summary>The one that was shown last, also when its scene is gone; where there never was one, the stored one.</summary>
    public static LC_HeadIconManager Instance =>
        instance ??= Library.Template(nameof(LC_HeadIconManager)).Get<LC_HeadIconManager>()!;

    /// <summary>The id of any face of a computer player.</summary>
    public string GetAIIconId() => $"{ToolKit.Random(0, AIIcons.Count)}";

    /// <summary>The face of an id; the usual one for an empty id and for a number that has none. A word counts as 0.</summary>
    public Art? GetAIIcon(string iconId) =>
        iconId == "" ? defualtIcon : AIIcons.ElementAtOrDefault(int.TryParse(iconId, out var number) ? number : 0) ?? defualtIcon;

    public Art? GetDefualtIcon() => defualtIcon;

    protected override void OnShown() => instance = this;
}
