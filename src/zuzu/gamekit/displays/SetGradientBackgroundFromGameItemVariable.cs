namespace Zuzu;

/// <summary>Gives the background beside it two colours of a game item.</summary>
public class SetGradientBackgroundFromGameItemVariable : GameItemContextBaseSelectableTypeRunnable
{
    public string TagTopColor = "";
    public string TagBottomColor = "";

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is not { } item || Get<GradientBackground>() is not { } background)
            return;
        if (item.Variables.GetColor(TagTopColor) is { } top && item.Variables.GetColor(TagBottomColor) is { } bottom)
            (background.Ink, background.BottomInk) = (top.Value, bottom.Value);
        else
            U.LogError($"{Object}: {item.IdentifierBase} {item.number} lacks the colour '{TagTopColor}' or '{TagBottomColor}'");
    }
}
