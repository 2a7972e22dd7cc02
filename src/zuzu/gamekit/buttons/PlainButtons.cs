/*
 * Binds the shared button to three item kinds by their base names.
 */
namespace Zuzu;

public class PlayerButton() : GameItemButton<Player>("Player");
public class CharacterButton() : GameItemButton<Character>("Character");
public class GenericGameItemButton() : GameItemButton<GenericGameItem>("GenericGameItem");
