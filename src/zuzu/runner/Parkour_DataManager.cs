namespace Zuzu;

/// <summary>Knows the scenes of the running games.</summary>
public sealed class Parkour_DataManager : SingleFramework<Parkour_DataManager>
{
    public string gameScene = "Game_Parkour";
    public string gameScene_active2021 = "Game_Parkour_OX";

    /// <summary>Asks the school for the child's record in the park, and calls back when it has answered.</summary>
    public void GetUserInfo(Action? answered) =>
        LC_HttpMgr.Instance.GetUserInfo(Global.userInfo.UID, _ => answered?.Invoke(), showTip: true);
}
