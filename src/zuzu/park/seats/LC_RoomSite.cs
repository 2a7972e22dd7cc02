using Stage;

namespace Zuzu;

/// <summary>A seat in a room, and who sits on it. One that stands on no page only holds a player.</summary>
public sealed class LC_RoomSite : LC_UpateItem
{
    public LC_PlayerInfo? player_info;

    /// <summary>Stands behind the child's own name.</summary>
    public string ownMark = "";

    private readonly LC_PlayerInfo empty_info = new();
    private SceneObject obj_null = null!, obj_ready = null!, btn_close = null!;
    private SceneObject tobj_site_type = null!, tobj_state = null!, tobj_character = null!;
    private Label txt_name = null!;
    private LC_LevelItem level_item = null!;
    private LC_Character? character;

    public Site_State site_state { get; private set; }
    public Site_Type site_type { get; private set; } = Site_Type.Other;

    public bool IsEmpty => string.IsNullOrEmpty(player_info?.id);
    public bool IsReady => site_state == Site_State.Ready;
    public bool IsSelfSite => player_info?.id == Global.userInfo.UID;

    public override void Init()
    {
        if (isInit)
            return;
        isInit = true;
        (obj_null, obj_ready, btn_close) = (Find("null")!, Find("ready")!, Find("ready/btn_close")!);
        (tobj_site_type, tobj_state, tobj_character) = (Find("ready/type")!, Find("ready/state")!, Find("ready/character")!);
        txt_name = obj_ready.Find<Label>("name")!;
        level_item = obj_ready.Find<LC_LevelItem>("level_item")!;
        C_EventTrigger.Add_PointEvent(btn_close, C_TriggerType_Point.PointerDown, _ => SendAway());
    }

    public void SetPlayer(LC_PlayerInfo info, Site_Type type, Site_State state)
    {
        InitItem(info);
        InitSiteType(type);
        InitSiteState(state);
        level_item.SetLevel(info.level, info.starCount);
        InitBtn_close();
    }

    public void SetEmpty() => SetPlayer(empty_info, site_type, site_state);

    public void InitItem(LC_PlayerInfo info)
    {
        player_info = info;
        UpdateItem();
    }

    public override void UpdateItem()
    {
        Init();
        var player = player_info ?? empty_info;
        txt_name.Text = Label.Literal(player.name) + (IsSelfSite ? ownMark : "");
        obj_null.Visible = IsEmpty;
        obj_ready.Visible = !IsEmpty;
        InitLevel(player.level, player.sex);
        ReclaimCharacter();
        if (!IsEmpty)
            InitCharacter();
    }

    /// <summary>Every taken seat shows its badge, whatever the rank and the sex.</summary>
    public void InitLevel(int level, Sex_Type sex) => level_item.Object.Visible = !IsEmpty;

    public void InitSiteType(Site_Type type)
    {
        site_type = type;
        foreach (var (number, badge) in tobj_site_type.Children.Index())
            badge.Visible = number == (int)type;
    }

    public void InitSiteState(Site_State state)
    {
        site_state = state;
        Nimbo_Messager.Instance.TriggerMessage(new Msg_CheckBeginButton());
        tobj_state.Visible = site_type != Site_Type.Master;
        tobj_state.Children[1].Visible = IsReady;
    }

    public void InitBtn_close() => btn_close.Visible = site_type != Site_Type.Master && !IsSelfSite;

    /// <summary>The player's figure stands where the first child of its holder is.</summary>
    public void InitCharacter()
    {
        ReclaimCharacter();
        character = Figures.Stand(tobj_character, player_info!);
        character.Object.At = tobj_character.Children[0].At;
    }

    public void ReclaimCharacter() => Figures.GiveBack(ref character);

    private void SendAway()
    {
        SetEmpty();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_RoomDeletePlayer());
    }
}

/// <summary>The master has opened the room; computer players are others.</summary>
public enum Site_Type { Master = 0, Friend = 1, Other = -1 }

public enum Site_State { Ready = 0, Hold = 1 }
