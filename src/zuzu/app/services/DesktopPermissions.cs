namespace Zuzu;

/// <summary>A computer grants everything. Parents are asked by <see cref="RequestUserAuthorization"/>.</summary>
public sealed class DesktopPermissions : IPermissions
{
    public bool HasAll(string permissions) => true;

    public void Request(string permissions, Action<bool> answer) => answer(true);

    public bool IsNeverAsked(string permission) => false;

    public void OpenSettings(Action back) => back();
}
