using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>Which way the screen is held.</content>
public static partial class Global
{
    public static void SetRequestedLandscapeOrientation() => Turn(Engine.Current.Screen.Landscape);

    public static void SetRequestedPortrait() => Turn(Screen.Sheet);

    /// <summary>Turns the screen to one of its sizes, and tells the pages.</summary>
    internal static void Turn(Vector2 size)
    {
        var screen = Engine.Current.Screen;
        screen.Size = size;
        Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack(screen.Portrait ? "SetOrientation_Portrait" : "SetOrientation_Landscape"));
    }
}
