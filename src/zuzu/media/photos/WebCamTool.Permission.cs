namespace Zuzu;

/// <content>Asking for the camera. A refusal closes the panel; the user is asked once each time it opens.</content>
public sealed partial class WebCamTool
{
    private static readonly AndroidPermission[] Needed = [AndroidPermission.CAMERA];

    /// <summary>The window has been left, perhaps for the system's settings.</summary>
    private bool isback;

    private static UniAndroidPermission Permissions => UniAndroidPermission.Instance;

    public bool IsPermitted() => Permissions.IsPermitted(Needed);

    public void AskPermission(Action? back) => requestPermission(Needed, back);

    public void AskAgainPermission(Action? back) => requestPermissionAgain(Needed, back);

    /// <param name="back">Runs when they are granted, but not when they already were.</param>
    public void requestPermission(IReadOnlyList<AndroidPermission> permissions, Action? back)
    {
        if (Permissions.IsPermitted(permissions))
        {
            U.Log("permissions permitted");
            return;
        }
        Permissions.RequestPremission(permissions, onPermit: () =>
        {
            back?.Invoke();
            U.Log("permissions permitted");
        }, notPermit: () =>
        {
            Close();
            U.Log("app need these permissions");
            if (Permissions.IsLeftToSettings(permissions))
                requestPermissionAgain(permissions, back);
            else
                SayItIsNeeded();
        });
    }

    /// <summary>Asks for the first one that is missing; in the system's settings, if it would not ask any more.</summary>
    public void requestPermissionAgain(IReadOnlyList<AndroidPermission> permissions, Action? back)
    {
        if (!Permissions.IsLeftToSettings(permissions))
        {
            requestPermission(permissions, back);
            return;
        }
        Close();
        Permissions.GoSetting(back);
    }

    protected override void OnFocus(bool gained)
    {
        isback = !(gained && isback);
        if (isback)
            return;
        if (IsPermitted())
            StartCamera();
        else
        {
            SayItIsNeeded();
            Destroy();
        }
    }

    private static void SayItIsNeeded() => ShowTip.Instance.ShowMessageDelayHide("必须允许使用相机才能使用此功能");

    private void OpenIfAllowed()
    {
        if (IsPermitted())
            StartCamera();
        else if (RequestUserAuthorization.IsAccepted(AuthorizationType.Camera))
            AskAgainPermission(AfterAsking);
        else
            AskPermission(AfterAsking);
    }

    private void AfterAsking()
    {
        if (IsPermitted())
            StartCamera();
        else
        {
            SayItIsNeeded();
            Close();
        }
    }

    /// <summary>An answer that comes after the panel has closed does not open it again.</summary>
    private void StartCamera()
    {
        if (Active)
            Engine.Start(OpenCamera(), this);
    }
}
