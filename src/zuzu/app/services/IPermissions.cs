namespace Zuzu;

/// <summary>Knows what the user allows the app. Permissions are named as <see cref="UniAndroidPermission"/> writes them.</summary>
public interface IPermissions
{
    bool HasAll(string permissions);

    /// <summary>Asks the user; the answer says whether all were granted.</summary>
    void Request(string permissions, Action<bool> answer);

    /// <summary>The user has refused it for good.</summary>
    bool IsNeverAsked(string permission);

    /// <summary>Opens the app's page in the system's settings, and tells when the user is back.</summary>
    void OpenSettings(Action back);
}
