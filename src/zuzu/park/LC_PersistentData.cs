namespace Zuzu;

/// <summary>What the park has to remember from one scene to the next. The hall fills it from the school's record.</summary>
public sealed class LC_PersistentData : SingleFramework<LC_PersistentData>, IChildsMemory
{
    /// <summary>The room that mixes the sums of all others and has no steps.</summary>
    public const int LastRoom = 4;

    /// <summary>The characters that the child may play; the first is free.</summary>
    public readonly List<int> UnlockRoleLister = [0];

    /// <summary>The best time of each room, in seconds; 0 for none.</summary>
    public readonly List<float> BestTable = [];

    public Dictionary<int, SkillAttribute> skillConfigDics = [];

    /// <summary>Games in a room won one after another.</summary>
    public int ContinuityWin;

    /// <summary>Prizes of a contest that are still to be announced.</summary>
    public JsonData? automatic_send_award_pop_up;

    public bool isSpecialFreeFrain, isFreeFrain;

    private int? roomLevel;

    /// <summary>The child; null until the school's record has come.</summary>
    public LC_PlayerInfo? SelfInfo { get; set; }

    /// <summary>Who plays the next game; the child is the first.</summary>
    public LC_PlayerInfo[]? Sites { get; set; }

    public LC_RoomProgressData? RoomProgressMgr { get; private set; }
    public LC_CattleTaskDate? CattleTaskDateMgr { get; private set; }
    public bool IsRaceShow { get; set; }

    /// <summary>The room in play.</summary>
    public int RoomLevel { get => roomLevel ?? 0; set => roomLevel = value; }

    public bool IsLastRoom => roomLevel == LastRoom;

    /// <summary>How far the guides are: 1 after that of the hall, 2 after the first step of the runner's, 10 after all.</summary>
    public int Guide { get => PreferencesFactory.GetInt("lc.gd"); set => PreferencesFactory.SetInt("lc.gd", value); }

    /// <summary>How far the guide of the Ox festival is; 4 at its end.</summary>
    public int Guide_Niu { get => PreferencesFactory.GetInt("lc_niu"); set => PreferencesFactory.SetInt("lc_niu", value); }

    /// <summary>The invitation has never been shown; setting it, to anything, says that it has.</summary>
    public bool FirstEnterInvie { get => PreferencesFactory.GetInt("lc.ii") == 0; set => PreferencesFactory.SetFlag("lc.ii"); }

    /// <summary>The page that invites others to the child's game.</summary>
    public string CodeUrl => ZuzuApp.Settings.Servers.Pages
        + $"/activity/gameshare?uid={Global.userInfo.UID}&book_id={DataManager.Instance.GetAppStage()}";

    private bool HasBest => RoomLevel >= 0 && RoomLevel < BestTable.Count;

    public override void Init()
    {
        Object.KeepAcrossScenes();
        Nimbo_Messager.Instance.AddListener<MessageCallBack>(FollowProfile);
    }

    public void SetSites(LC_RoomSite[] seats) => Sites = [.. seats.Select(seat => seat.player_info!.ForGame())];

    public float GetBest() => HasBest ? BestTable[RoomLevel] : 0;

    public void SetBest(int best)
    {
        if (HasBest)
            BestTable[RoomLevel] = best;
    }

    public bool GetCharcterUnlock(int id) => UnlockRoleLister.Contains(id);

    public void SetCharcterUnlock(int id)
    {
        if (!GetCharcterUnlock(id))
            UnlockRoleLister.Add(id);
    }

    /// <summary>Notes that the child has been in the hall of games.</summary>
    public void IsFirstEnter()
    {
        if (PreferencesFactory.GetInt("lc.e") == 0)
            PreferencesFactory.SetFlag("lc.e");
    }

    /// <summary>Only the first call counts.</summary>
    public void InitRoomProgressData(List<LC_RoomProgressInfo> rows) => RoomProgressMgr ??= new(rows);

    public void InitCattleTaskDate(
        bool isOpenTask, int cattleAmount, int cattleEnergyAmount, int firecrackerAmount, int firecrackerShareLeftAmount) =>
        CattleTaskDateMgr = new(isOpenTask, cattleAmount, cattleEnergyAmount, firecrackerAmount, firecrackerShareLeftAmount);

    public void ForgetChild()
    {
        SelfInfo = null;
        UnlockRoleLister.RemoveAll(id => id != 0);
        BestTable.Clear();
        RoomProgressMgr?.Forget();
        ContinuityWin = 0;
        automatic_send_award_pop_up = null;
        CattleTaskDateMgr = null;
        Sites = null;
    }

    /// <summary>Whoever shows the child draws it anew: also the room in which it waits while parents change its profile.</summary>
    private bool FollowProfile(BaseMessage message)
    {
        if (message is not MessageCallBack { UiName: MainUserInfo.ProfileNotice })
            return true;
        SelfInfo?.sex = Global.userInfo.Sex == "男" ? Sex_Type.Boy : Sex_Type.Girl;
        foreach (var widget in Scenes.Roots.SelectMany(static root => root.All<LC_UpateItem>()).ToArray())
            widget.UpdateItem();
        LC_GameHall.Inst?.UpdateUI();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_GetRankData());
        return true;
    }
}
