using Stage;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Shows the picture of a game item.</summary>
public abstract class SetImageToSprite(ItemKind kind) : SetSprite<Picture>(kind)
{
    protected override void AssignSprite(Picture component, Art? sprite) => component.Art = sprite;
}

public class SetImageToLevelSprite() : SetImageToSprite(Levels);
public class SetImageToPlayerSprite() : SetImageToSprite(Players);
public class SetImageToWorldSprite() : SetImageToSprite(Worlds);
public class SetImageToCharacterSprite() : SetImageToSprite(Characters);

/// <summary>The same by the name that it has in a world.</summary>
public abstract class SetSpriteRendererToSprite(ItemKind kind) : SetImageToSprite(kind);

public class SetSpriteRendererToLevelSprite() : SetSpriteRendererToSprite(Levels);
public class SetSpriteRendererToPlayerSprite() : SetSpriteRendererToSprite(Players);
public class SetSpriteRendererToWorldSprite() : SetSpriteRendererToSprite(Worlds);
public class SetSpriteRendererToCharacterSprite() : SetSpriteRendererToSprite(Characters);

/// <summary>And by the name that it has anywhere in a scene.</summary>
public abstract class SetSceneSpriteToSprite(ItemKind kind) : SetImageToSprite(kind);

public class SetSceneSpriteToLevelSprite() : SetSceneSpriteToSprite(Levels);
public class SetSceneSpriteToPlayerSprite() : SetSceneSpriteToSprite(Players);
public class SetSceneSpriteToWorldSprite() : SetSceneSpriteToSprite(Worlds);
public class SetSceneSpriteToCharacterSprite() : SetSceneSpriteToSprite(Characters);
