using Stage;

namespace Zuzu;

/// <summary>The figure of a character. It has a child for each character, and in that the boy and then the girl.</summary>
public sealed class LC_Character : Component
{
    private const int Unset = int.MinValue;

    /// <summary>A figure keeps the first character that it is given.</summary>
    public int CharacterIdId { get; set => field = field == Unset ? value : field; } = Unset;

    /// <summary>
    /// Shows the boy or the girl, playing a clip over and over. A character that there is not looks like the nearest.
    /// </summary>
    public void SetCharacter(Sex_Type sex, string ani_name)
    {
        if (CharacterIdId == Unset)
            return;
        var shown = Object.Children[Math.Clamp(CharacterIdId, 0, Object.Children.Count - 1)];
        foreach (var character in Object.Children)
            character.Visible = character == shown;
        SetCharacterItem(shown.Children[0].Get<Puppet>()!, sex == Sex_Type.Boy, ani_name);
        SetCharacterItem(shown.Children[1].Get<Puppet>()!, sex == Sex_Type.Girl, ani_name);
    }

    public void SetCharacterItem(Puppet skin, bool isActive, string ani_name)
    {
        skin.Object.Visible = isActive;
        if (isActive)
            skin.Play(ani_name, loop: true);
    }
}
