namespace Zuzu;

/// <summary>Hands out the figures of the characters.</summary>
public sealed class LC_CharacterFactory : SingleFrameworkWithTemplate<LC_CharacterFactory>
{
    /// <summary>What each figure is a copy of.</summary>
    public LC_Character figure = null!;

    /// <summary>Figures made ahead of time that have no character yet; they are handed out before any is made.</summary>
    public List<LC_Character> pools { get; private set; } = [];

    public void CreatePools() => pools = [];

    /// <summary>A figure that nobody has had before, which the caller puts in its place.</summary>
    public LC_Character Get(int characterId, Sex_Type sex, string ani_name)
    {
        var character = pools.LastOrDefault() ?? figure.Object.Copy(Object).Get<LC_Character>()!;
        pools.Remove(character);
        character.Object.Visible = true;
        character.CharacterIdId = characterId;
        character.SetCharacter(sex, ani_name);
        return character;
    }

    /// <summary>Takes a figure back. It cannot become another character, so it is removed instead of kept for later.</summary>
    public void Reclaim(LC_Character characterToRecycle)
    {
        characterToRecycle.Object.Visible = false;
        characterToRecycle.Object.Remove();
    }
}
