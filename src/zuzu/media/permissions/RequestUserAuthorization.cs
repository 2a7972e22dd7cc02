using Stage;

namespace Zuzu;

/// <summary>Tells parents what the microphone, the camera or their pictures are needed for, before the first use.</summary>
public sealed class RequestUserAuthorization : SingleFrameworkWithTemplate<RequestUserAuthorization>
{
    [Child("Panel_Result/btn_cancel")] private SceneObject btn_cancel = null!;
    [Child("Panel_Result/btn_Apply")] private SceneObject btn_Apply = null!;
    [Child("Panel_Result/btn_Close")] private SceneObject btn_Close = null!;
    [Child("Panel_Result/openTxt")] private SceneObject openTxt = null!;
    [Child("Panel_Result/TipContent")] private Label content = null!;
    [Child("Panel_Result/gif")] private SceneObject hint = null!;

    private Action? OnOpenAction;

    /// <summary>Parents have agreed to it on this device.</summary>
    public static bool IsAccepted(AuthorizationType type) => ZuzuApp.Preferences.Int(About(type).Key) == 1;

    /// <summary>Goes on at once if parents have agreed before; else when they do, on this panel over a page.</summary>
    /// <param name="purpose">"用来打开相机拍摄照片修改头像"</param>
    public static void Ask(SceneObject? page, AuthorizationType type, string purpose, Action then)
    {
        if (IsAccepted(type))
        {
            then();
            return;
        }
        simpleShow(page);
        Instance.Object.PutUnder(page);
        Instance.Open(type, () =>
        {
            ZuzuApp.Preferences.Set(About(type).Key, 1);
            then();
        }, TextFor(type, purpose));
    }

    public static string TextFor(AuthorizationType type, string purpose) =>
        $"\n需要获取您的<color=#F88C19FF>{About(type).Name}</color>\n{purpose}\n\n<size=35>我们承诺保障您的隐私安全,请放心开启权限</size>";

    public override void Init()
    {
        C_EventTrigger.Add_PointEvent(btn_cancel, C_TriggerType_Point.PointerDown, Close);
        C_EventTrigger.Add_PointEvent(btn_Close, C_TriggerType_Point.PointerDown, Close);
        C_EventTrigger.Add_PointEvent(btn_Apply, C_TriggerType_Point.PointerDown, Request);
    }

    /// <param name="openAction">Runs when parents agree.</param>
    public void Open(AuthorizationType type, Action? openAction, string requestText)
    {
        OnOpenAction = openAction;
        show();
        Object.Scale = System.Numerics.Vector2.One;
        content.Text = requestText;
        hint.Visible = openTxt.Visible = type is AuthorizationType.Microphono_2 or AuthorizationType.Camera_2;
        U.Log($"parents are asked for {type}");
        if (Object.Parent is { } page)
            Object.SiblingIndex = page.Children.Count - 1;
    }

    public void Request(Pointer? p)
    {
        OnOpenAction?.Invoke();
        Close(p);
    }

    public void Close(Pointer? p)
    {
        GameSounds.Tap();
        hide();
        hint.Visible = openTxt.Visible = false;
        content.Object.Visible = true;
    }

    private static (string Key, string Name) About(AuthorizationType type) => type switch
    {
        AuthorizationType.Microphono or AuthorizationType.Microphono_2 => ("MicrophonoAuthorization", "麦克风权限"),
        AuthorizationType.Camera or AuthorizationType.Camera_2 => ("CameraAuthorization", "相机权限"),
        _ => ("PhotoLibraryAuthorization", "相册权限"),
    };
}
