using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>What pages hand on to other services and to the computer, and how they clear lists away.</content>
public static partial class ToolKit
{
    private static readonly SKColor WrongInk = new(221, 127, 127);

    /// <summary>Counts something that the user did.</summary>
    public static void UM_Event(string? eventName) => UM_Event(eventName, new Dictionary<string, string>());

    public static void UM_Event(string? eventName, string label) => UM_Event(eventName, new Dictionary<string, string> { ["label"] = label });

    public static void UM_Event(string? eventName, Dictionary<string, string> attributes)
    {
        if (string.IsNullOrEmpty(eventName))
            return;
        U.Log($"触发 >>>>>>>>>>>>>>>>>>>>>{eventName}");
        ZuzuApp.Settings.Analytics?.Event(eventName, attributes);
    }

    /// <summary>Counts something, and the first time on this device also its user, as the same name with "_User".</summary>
    public static void CountWithFirstUse(string eventName)
    {
        var first = eventName + "_User";
        if (ZuzuApp.Preferences.Int(first) == 0)
        {
            ZuzuApp.Preferences.Set(first, 1);
            UM_Event(first);
        }
        UM_Event(eventName);
    }

    /// <summary>Copies a name or text, then opens WeChat to paste it in. Tells whether WeChat opened.</summary>
    public static void CopyGoToWeChat(string wechat, Action<bool>? ac = null, double after = 0.3)
    {
        if (wechat == "")
        {
            ShowTip.Instance.ShowMessageDelayHide(TeacherContact.None);
            ac?.Invoke(false);
            return;
        }
        ZuzuApp.Settings.Display.Clipboard = wechat;
        ShowTip.Instance.ShowMessageDelayHide("复制成功\n正在跳转微信");
        OpenWeChatAfter(after, ac);
    }

    /// <summary>Says that WeChat will open, and opens it.</summary>
    public static void GoToWeChat()
    {
        ShowTip.Instance.ShowMessageDelayHide("正在跳转微信");
        OpenWeChatAfter(2, null);
    }

    private static void OpenWeChatAfter(double seconds, Action<bool>? then) =>
        Engine.Current.Motions.Call(seconds, () => ThirdPartyTool.Instance.OpenWeChat(isOpen =>
        {
            then?.Invoke(isOpen);
            if (!isOpen)
                ShowTip.Instance.ShowMessageDelayHide("微信打开失败");
        }));

    /// <summary>How much of the screen a keyboard on it covers: a computer has its own.</summary>
    public static float GetKeyboardHight() => 0;

    /// <summary>Writes a picture as PNG into a folder of the app's data, which has to be there.</summary>
    public static void SaveTexture(Art tex, string toPath, string filename) =>
        SafeFile.Write(SafePath.InDataFolderThatIsThere($"{toPath}/{filename}"), tex.ToPng());

    /// <summary>Stores what the screen shows in a folder of the picture host, and tells how that went.</summary>
    public static void SaveTexture2QN(string toPath, string filename, Action<int>? ac = null) =>
        DataManager.Instance.UpLoadQiNiuPic_Capture(filename, ac, toPath + "/");

    public static void DestroyImmediateAllChild(SceneObject target)
    {
        foreach (var child in target.Children.Reverse().ToList())
            child.RemoveNow();
    }

    public static void DestroyAllChild(SceneObject target)
    {
        foreach (var child in target.Children)
            child.Remove();
    }

    public static void DestroyObj(SceneObject target) => target.Remove();

    /// <summary>Lets a field flash red after a wrong entry.</summary>
    public static IEnumerator<Wait> ColorChange(Field i)
    {
        if (i.Get<Picture>() is not { } paper)
            yield break;
        paper.Ink = WrongInk;
        yield return Wait.Seconds(0.05);
        paper.Ink = SKColors.White;
    }
}
