namespace Zuzu;

/// <summary>The WeChat app on this device.</summary>
public interface IWeChat
{
    /// <summary>Brings it to the front; false when it did not open.</summary>
    bool Open();

    void OpenMiniProgram(string userName, string path);
}
