using Stage;

namespace Zuzu;

/// <summary>The main page of the park: the child's card, the ranking and a row of rooms.</summary>
/// <remarks>There is none in the scene of a game: ask for it by <c>Inst</c> from there.</remarks>
public sealed partial class LC_GameHall : SingleFrameworkWithTemplate<LC_GameHall>
{
    private const string Rooms = "LC_GameHall/gameScrollViewRoot/ScrollView_LeftToRight/Viewport/Content";

    [Child("LC_GameHall/btn_back")] private SceneObject btn_BackWorlds = null!;
    [Child("LC_GameHall/btn_invite")] private SceneObject btn_invite = null!;
    [Child("LC_GameHall/btn_openTask")] private SceneObject btn_openTask = null!;
    [Child("LC_GameHall/characterFactory")] private SceneObject tobj_characterFactory = null!;
    [Child(Rooms)] private SceneObject trans_gameItems = null!;

    /// <summary>The loading screen skips the game and makes up a result.</summary>
    public bool TEST;

    /// <summary>Whether that result is a win.</summary>
    public bool isWin = true;

    /// <summary>The rivals are played by this device.</summary>
    public bool isLoclGame = true;

    /// <summary>Off: the park has no gate, no invitations and no tasks.</summary>
    public bool isUpdateOver;

    /// <summary>The name of the text that lists the steps of all rooms.</summary>
    public string roomProgressCSV = "";

    public List<Clip> m_BGClips = [];
    public SoundSource BGAudioSource = null!;

    private static LC_PersistentData Park => LC_PersistentData.Instance;
    private static LC_HttpMgr Client => LC_HttpMgr.Instance;
    private static Nimbo_Messager Bus => Nimbo_Messager.Instance;

    private static bool NeedGuide => Park.Guide == 0;

    /// <summary>A page of the contest lies over the hall.</summary>
    private static bool IsCovered => LC_PKHall.isSimpleShow() || LC_PKRoom.isSimpleShow();

    private SoundSource bgm_source => Get<SoundSource>()!;

    /// <summary>Gives the park the steps of its rooms, once in a run.</summary>
    public void InitLevelManager() => Park.InitRoomProgressData(LC_RoomProgressInfo.ReadTable(roomProgressCSV));

    public override void Init()
    {
        isUpdateOver = MainManager.Instance.isUpdateOver;
        InitLevelManager();
        LC_EffectCanvas.simpleShow();
        ToolKit.UM_Event("pk_in_hall_count");
        BindEvents();
        MakeRanking();
        btn_invite.Visible = isUpdateOver;
        UpdateUI();
        Engine.Start(InitUI(), this);
    }

    public void Show()
    {
        StartGuide();
        PlayBG0();
        foreach (var child in Object.Children)
            child.Visible = true;
        selfLevelItem.InitItem(selfLevelItem.Level);
        Client.InitItem(selfLevelItem.Level);
        SetClickEffect(true);
        ShowRanking();
    }

    /// <summary>The page stays awake, and its music goes on.</summary>
    public void Hide()
    {
        foreach (var child in Object.Children)
            child.Visible = false;
    }

    /// <summary>Opens the room that a card of the row is named after.</summary>
    public void EnterRoom(SceneObject item)
    {
        if (NeedChild() is not { } child)
            return;
        LC_LevelManager.Instance.LastLevel = int.TryParse(item.Name, out var room) ? room : 0;
        // the race's training may have been left for the home page, past its room
        Park.isFreeFrain = Client.isSpecialFreeFrain = false;
        Finger.Visible = false;
        HideRanking();
        OpenRoom(room);
        Bus.TriggerMessage(new Msg_PlayerJoin(child));
        Hide();
    }

    /// <summary>Points at the first room.</summary>
    public SceneObject Finger => trans_gameItems.Find("0/finger")!;

    /// <summary>An edition without invitations has their button scaled away.</summary>
    public bool IsOtherClient() => btn_invite.Scale == System.Numerics.Vector2.Zero;

    /// <summary>Shows a page over all others of the park.</summary>
    public T ShowUI2Top<T>() where T : SingleFrameworkWithTemplate<T>
    {
        SingleFrameworkWithTemplate<T>.simpleShow(LC_EffectCanvas.Instance.Object);
        var page = SingleFrameworkWithTemplate<T>.Instance;
        page.Object.SiblingIndex = 1;
        return page;
    }

    public void ShowTip2Type(LC_ShowTipType type, int level = 0) => LC_ShowTip.Instance.Show(type, level);

    public void ShowTip2OpenTip(string tip, int level = 0) => LC_ShowTip.Instance.OpenTip(tip);

    public void PlayBG0()
    {
        if (BGAudioSource.Clip != m_BGClips[0])
            BGAudioSource.Clip = m_BGClips[0];
        if (!BGAudioSource.IsPlaying)
            BGAudioSource.Play();
    }

    public void PlayBG1() => PlayBG0();

    public void PauseBG() => BGAudioSource.Pause();

    public void SetBGM(bool play)
    {
        if (!play)
            bgm_source.Pause();
        else if (!bgm_source.IsPlaying)
            bgm_source.Play();
    }

    /// <summary>Switches the sparkle of taps, and the music with it.</summary>
    public void SetClickEffect(bool canClick)
    {
        LC_EffectCanvas.Instance.click_effect.canClick = canClick;
        SetBGM(canClick);
    }

    public LC_Character GetCharacter(int characterId, Sex_Type sex, string ani_name) =>
        LC_CharacterFactory.Instance.Get(characterId, sex, ani_name);

    public void ReclaimCharacter(LC_Character characterToRecycle)
    {
        LC_CharacterFactory.Instance.Reclaim(characterToRecycle);
        characterToRecycle.Object.PutUnder(tobj_characterFactory);
    }

    /// <param name="id">-1 for the character of the child's rank.</param>
    public bool GetCharcterUnlock(int id = -1) => Park.GetCharcterUnlock(id == -1 ? selfLevelItem.BigLevel : id);

    public void WIn() => isWin = true;

    public void Fail() => isWin = false;

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<Msg_CountStar>(CountStar);

    private void BindEvents()
    {
        Bus.AddListener<Msg_CountStar>(CountStar);
        btn_BackWorlds.OnPress(Btn_back_onClick);
        btn_invite.OnPress(ShowInvite);
        btn_openTask.OnPress(Btn_OpenTask_onClick);
        trans_userinfo.Visible = true;
        trans_userinfo.OnPress(Btn_OnLogin);
        foreach (var room in trans_gameItems.Children)
            room.Children[0].Get<Button>()!.Clicked.Add(() => EnterRoom(room));
    }

    private IEnumerator<Wait> InitUI()
    {
        yield return Wait.Frame;
        btn_openTask.Visible = isUpdateOver;
        if (!isUpdateOver)
            PlayBG0();
        else if (Client.IsRaceShow = HomeCourseDataManger.Instance.IsShowRoboGame())
        {
            OpenRaceHall();
            Hide();
        }
        else
            Show();
        GetUserInfo(() => CheckGuideAndInvie(null));
        yield return Wait.Frame;
        DataManager.Instance.GetZuzuLevelData(static () => Bus.TriggerMessage(new Msg_UpateEnergyItem()));
    }

    private void StartGuide()
    {
        if (IsCovered || !NeedGuide || LC_Guide.isSimpleShow())
            return;
        ToolKit.UM_Event("pk_in_hall_new");
        HideRanking();
        LC_Guide.simpleShow(Object.Parent);
    }

    private void Btn_back_onClick()
    {
        if (!isUpdateOver)
        {
            ToolKit.GoTo("MainPage");
            return;
        }
        Hide();
        LC_PKHall.simpleShow(Object.Parent);
    }
}
