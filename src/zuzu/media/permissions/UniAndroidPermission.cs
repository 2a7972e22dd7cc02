using Stage;

namespace Zuzu;

/// <summary>Asks the system for permissions. Answers come in a later frame, to whoever has asked last.</summary>
public sealed class UniAndroidPermission : Component
{
    private static UniAndroidPermission? instance;

    private Action? permitCallBack;
    private Action? notPermitCallBack;
    private Action? backFromSettingCallBack;

    public static UniAndroidPermission Instance => instance = instance.Live() ?? Make();

    private static IPermissions Service => ZuzuApp.Settings.Permissions;

    public static string GetPermissionStr(IEnumerable<AndroidPermission> permissions) =>
        string.Join(';', permissions.Select(static permission => $"android.permission.{permission}"));

    public bool IsPermitted(IEnumerable<AndroidPermission> permissions) => Service.HasAll(GetPermissionStr(permissions));

    public void RequestPremission(IEnumerable<AndroidPermission> permissions, Action? onPermit, Action? notPermit)
    {
        Service.Request(GetPermissionStr(permissions), isGranted => Engine.Post(isGranted ? OnPermit : NotPermit));
        (permitCallBack, notPermitCallBack) = (onPermit, notPermit);
    }

    /// <summary>The user has refused it, and does not want to be asked again.</summary>
    public bool IsNeverAsk(AndroidPermission permission) => Service.IsNeverAsked(GetPermissionStr([permission]));

    /// <summary>The first of them that is missing is one for which the system does not ask any more.</summary>
    public bool IsLeftToSettings(IEnumerable<AndroidPermission> permissions) =>
        permissions.Where(each => !IsPermitted([each])).Take(1).Any(IsNeverAsk);

    /// <summary>Opens the app's page in the system's settings.</summary>
    public void GoSetting(Action? backFromSetting)
    {
        backFromSettingCallBack = backFromSetting;
        Service.OpenSettings(() => Engine.Post(BackFromSetting));
    }

    public void OnPermit() => permitCallBack?.Invoke();

    public void NotPermit() => notPermitCallBack?.Invoke();

    public void BackFromSetting() => backFromSettingCallBack?.Invoke();

    /// <summary>Forgets who has asked, but not who waits for the way back from the settings.</summary>
    public void ResetCallBacks() => permitCallBack = notPermitCallBack = null;

    private static UniAndroidPermission Make()
    {
        var place = Scenes.Make(nameof(UniAndroidPermission));
        place.KeepAcrossScenes();
        return place.Add<UniAndroidPermission>();
    }
}
