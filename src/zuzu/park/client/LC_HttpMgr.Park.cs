using Table = System.Collections.Generic.Dictionary<string, object>;

namespace Zuzu;

/// <content>The child's record in the park: rank, character, energy and results.</content>
public sealed partial class LC_HttpMgr
{
    private static string URL_unlock_character => Api + "member/energy_used/";

    private static LC_PersistentData Park => LC_PersistentData.Instance;
    private static LC_PlayerInfo Child =>
        Park.SelfInfo ?? throw new InvalidOperationException("the child's record has not come yet");

    /// <summary>Sets the rank, or the nearest that there is.</summary>
    public void InitItem(int level) => LC_UserData.Level = LC_LevelManager.Instance.Clamp(level);

    /// <summary>Stars below 0 leave the stars as they are.</summary>
    public void SetLevel(int level, int setStarNum)
    {
        LC_UserData.Level = level;
        if (setStarNum >= 0)
            LC_UserData.starCount = setStarNum;
    }

    /// <summary>Counts a win or a loss and tells the school the new rank.</summary>
    public bool CalculaStar(BaseMessage msgMessage)
    {
        LC_LevelManager.Instance.CalculateStar(((Msg_CountStar)msgMessage).type, LC_UserData);
        PostUserLevel();
        return true;
    }

    public LC_HttpMgr GetUserInfo(string _UID, Action<JsonData?>? _successCall, bool showTip = false)
    {
        var url = Http.parkour_user_info;
        Ask(Query(url, ("user_id", _UID), Book, ("version", Global.version)), url, _successCall, showTip);
        return this;
    }

    public void PostUserInfo(Table parames, Action? call = null, bool showTip = false) =>
        Send(Http.parkour_user_info_update, parames, call, showTip);

    /// <summary>Says for the child's profile, too, whether it is a boy or a girl. Never covers the page, whatever is asked for.</summary>
    public void PostUserGender(Sex_Type sex, Action? call = null, bool showTip = false) =>
        PostUserInfo(new() { ["role_gender"] = (int)sex }, () =>
        {
            Global.userInfo.Sex = sex == Sex_Type.Boy ? "男" : "女";
            call?.Invoke();
        });

    public void PostUserHeadIcon(Action? call = null) => PostUserInfo(new() { ["role_gender"] = Child.headIcon }, call);

    public void PostUserLevel(Action? call = null) =>
        PostUserInfo(new() { ["level_num"] = LC_UserData.Level, ["stars"] = LC_UserData.starCount }, call);

    public void PostUserSelectCharacter(Action? call = null) =>
        PostUserInfo(new() { ["current_role"] = Child.character + 1 }, call);

    public void PostUserUnlockCharacter(Table parames, Action? call = null) =>
        Send(URL_unlock_character, parames, call, showTip: true);

    /// <summary>Gains or spends energy; the counters follow when the school has agreed.</summary>
    public void PostAddEnergy(int energyCount, Action? call = null, string source = "")
    {
        if (energyCount == 0)
            return;
        if (source == "")
            source = energyCount > 0 ? "packour_win" : "packour_buy_role";
        Send(Http.patkour_set_energy, Energy(energyCount, source), () =>
        {
            AddEnergy(energyCount);
            call?.Invoke();
        }, showTip: true);
    }

    /// <summary>Lets the counters follow.</summary>
    internal static void AddEnergy(int energyCount)
    {
        Global.totalScore += energyCount;
        Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateEnergyItem());
    }

    /// <param name="questionDatas">For each bank its id, the right answers and the wrong ones.</param>
    public void UploadBestResult(float score, bool isWin, List<int[]>? questionDatas, Action? call = null, bool showTip = false)
    {
        var table = Progress();
        (table["score"], table["level_num"], table["is_win"]) = (score, Child.level, isWin);
        if (questionDatas != null)
            table["infos"] =
                questionDatas.ConvertAll(bank => new { issue_id = bank[0], right_count = bank[1], error_count = bank[2] });
        Send(Http.best_result_upload, table, call, showTip);
    }

    public void UploadProgress(Action? call = null, bool showTip = false) =>
        Send(Http.best_result_upload, Progress(), call, showTip);

    /// <summary>The time tells a gain that is sent again from another one.</summary>
    private static Table Energy(int amount, string source) =>
        new() { ["ty"] = 1, ["number"] = amount, ["source"] = source, ["time"] = NetTimeManager.Instance.UnixNow };

    private static Table Progress() => new()
    {
        ["stage"] = Park.RoomLevel,
        ["progress"] = Park.RoomProgressMgr?.GetUnlockProgress() ?? 0,
        ["current_progress"] = Park.RoomProgressMgr?.GetCurrentProgress() ?? 0,
    };
}
