/*
 * Copies two tagged colours of a game item to the gradient beside it. The base class calls
 * RunMethod on the first frame, and again on a new selection if the context follows it. Without an
 * item nothing happens, and a missing background is reported by Beside.
 */
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Gives the background beside it two colours of a game item.</summary>
public abstract class SetGradientBackgroundFromGameItemVariable(ItemKind kind) : KindDisplay(kind)
{
    public string TagTopColor = "";
    public string TagBottomColor = "";

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is not { } item || Beside<GradientBackground>() is not { } background)
            return;
        // Both colours must be found before either is assigned, so one missing tag leaves the old
        // pair whole and logs an error.
        if (item.Variables.GetColor(TagTopColor) is { } top && item.Variables.GetColor(TagBottomColor) is { } bottom)
            (background.Ink, background.BottomInk) = (top.Value, bottom.Value);
        else
            KitLog.Error($"{Object}: {item.IdentifierBase} {item.number} lacks the colour '{TagTopColor}' or '{TagBottomColor}'");
    }
}

public class SetGradientBackgroundFromLevelVariable() : SetGradientBackgroundFromGameItemVariable(Levels);
public class SetGradientBackgroundFromPlayerVariable() : SetGradientBackgroundFromGameItemVariable(Players);
public class SetGradientBackgroundFromWorldVariable() : SetGradientBackgroundFromGameItemVariable(Worlds);
public class SetGradientBackgroundFromCharacterVariable() : SetGradientBackgroundFromGameItemVariable(Characters);
