namespace Zuzu;

/// <content>Which way the screen is held.</content>
public static partial class Global
{
    public static void SetRequestedLandscapeOrientation() => Turn(portrait: false, "SetOrientation_Landscape");

    public static void SetRequestedPortrait() => Turn(portrait: true, "SetOrientation_Portrait");

    private static void Turn(bool portrait, string notice)
    {
        Stage.Engine.Current.Screen.Portrait = portrait;
        Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack(notice));
    }
}
