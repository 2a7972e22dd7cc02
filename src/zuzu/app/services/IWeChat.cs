namespace Zuzu;

/// <summary>The WeChat app on this device.</summary>
public interface IWeChat
{
    /// <summary>Brings it to the front; false when it did not open.</summary>
    bool Open();

    /// <param name="type">0: its released version; 1 and 2: those for testers.</param>
    void OpenMiniProgram(string userName, string path, int type = 0);

    /// <summary>Hands it a share that leads into the mini program.</summary>
    void ShareMiniProgram(string userName, string path, int type);
}
