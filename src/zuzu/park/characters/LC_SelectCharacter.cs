using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The five characters, of which the child picks the one it runs as.</summary>
public sealed partial class LC_SelectCharacter : SingleFrameworkWithTemplate<LC_SelectCharacter>
{
    /// <summary>Who has opened the page: a room's button, or the result of a run.</summary>
    public const string FromRoom = "room", FromRank = "rank";

    /// <summary>The one that a child gets for signing up.</summary>
    public const int GiftCharacter = 1;

    private const double FlashLasts = 1.2;

    public List<Clip> m_boyClips = [], m_girlClips = [];
    public Vector2 pos_ani_light, pos_ani_light2;

    /// <summary>From a skill's icon to its bubble; to the left where the screen ends.</summary>
    public Vector2 tipOffset;

    /// <summary>Says what to do here, until the child does something.</summary>
    [Child("")] public SoundSource m_audioSource = null!;

    /// <summary>An icon for each skill, named by its id; the cards take theirs.</summary>
    [Child("skills")] public SceneObject skills = null!;

    [Child("cards")] private LC_SelectItem[] select_items = [];
    [Child("btn_back")] private SceneObject btn_Back = null!;
    [Child("ani_light")] private Puppet ani_light = null!;
    [Child("ani_light2")] private Puppet ani_light2 = null!;
    [Child("LC_Tip")] private SceneObject tip = null!;
    [Child("LC_Tip/Text")] private Label m_txt_tip = null!;

    private (int Character, int Skill)? openTip;
    private int m_lastSelectId;
    private string enter_type = "";
    private IWaitingRoom? opener;
    private Motion? t_light2;

    private static LC_PersistentData Park => LC_PersistentData.Instance;
    private static LC_PlayerInfo Child => Park.SelfInfo!;

    private IWaitingRoom Room => opener ?? LC_Room.Instance;

    public override void Init()
    {
        btn_Back.OnPress(Btn_back_onClick);
        m_bP_btnBuy.Clicked.Add(() => UnlockCharacter(offered));
        m_bP_btn_shareWeChat.Clicked.Add(ShareW);
        m_bP_btn_shareQ.Clicked.Add(ShareQ);
    }

    /// <summary>Follows each showing of the page.</summary>
    /// <param name="room">Where the way back leads; without it, to the room of the park.</param>
    public void InitUI(string enter_type, IWaitingRoom? room = null)
    {
        (this.enter_type, opener) = (enter_type, room);
        Object.SiblingIndex = int.MaxValue;
        CheckUnlockCharacterOne();
        foreach (var (id, card) in select_items.Index())
        {
            card.InitItem(unlock_energy[id], LC_LevelManager.Instance.GetBigLevelName(id));
            if (id == Child.character)
                SelectLight(card);
        }
        if (!Global.userInfo.IsRegister)
            m_audioSource.Stop(); // a second character to choose from comes with signing up
    }

    public void UpdateItemUI()
    {
        CheckUnlockCharacterOne();
        foreach (var card in select_items)
            card.UpdateItem();
    }

    /// <summary>Asks for the login. It may bring another child, with its own character and steps.</summary>
    public void LogIn() => LC_GameHall.Instance.Login(() =>
    {
        m_lastSelectId = Child.character;
        UpdateItemUI();
        SelectLight(select_items[Child.character]);
        Park.RoomProgressMgr?.DoRefreshDataSource();
    });

    /// <summary>The school learns of it when the page is left.</summary>
    public void SelectCharacter(int characterID)
    {
        m_audioSource.Stop();
        Child.character = characterID;
        UpdateItemUI();
    }

    /// <summary>Lights a card up and lets its character speak.</summary>
    public void SelectLight(LC_SelectItem card)
    {
        CloseSkillTip();
        var (glow, flash) = (ani_light.Object, ani_light2.Object);
        glow.PutUnder(card.Object);
        flash.PutUnder(card.Object);
        (glow.SiblingIndex, glow.At) = (0, pos_ani_light);
        (flash.Visible, flash.At) = (true, pos_ani_light2);
        t_light2?.Kill();
        t_light2 = this.Later(FlashLasts, () => flash.Visible = false);
        ani_light2.Play("animation1");
        ani_light.Play("chuxian").Queue("idle", loop: true);
        PlayCharacterAudioClips(card.CharacterId);
    }

    public void PlayCharacterAudioClips(int id)
    {
        if ((Child.sex == Sex_Type.Boy ? m_boyClips : m_girlClips).ElementAtOrDefault(id) is { } line)
            this.Say(line);
    }

    /// <summary>Tells beside its icon what a skill does, and says it; a second press closes the bubble.</summary>
    public void SetSkillTip(int id, SceneObject icon)
    {
        var skill = int.Parse(icon.Name);
        if (openTip == (id, skill))
        {
            CloseSkillTip();
            return;
        }
        openTip = (id, skill);
        m_txt_tip.Text = Park.skillConfigDics[skill].Sk_intro;
        (tip.Visible, tip.WorldAt) = (true, icon.WorldAt);
        var hasRoom = tip.At.X + tipOffset.X + tip.Size.X / 2 <= Object.Extent.X / 2;
        tip.At += hasRoom ? tipOffset : tipOffset with { X = -tipOffset.X };
        tip.Say(Library.Clip($"voice/skills/{skill}"));
    }

    public void CloseSkillTip() => (tip.Visible, openTip) = (false, null);

    public void Btn_back_onClick()
    {
        CloseSkillTip();
        hide();
        if (Park.SelfInfo == null)
        {
            // another child has logged in and its record has not come: the hall asks for it again
            Room.ReturnRoom();
            Room.Btn_back_onClick();
            return;
        }
        if (enter_type == FromRoom)
            Room.ReturnRoom();
        else
        {
            LC_Room.Instance.Show();
            Nimbo_Messager.Instance.TriggerMessage(new Msg_PlayerJoin(Child));
        }
        if (Child.character != m_lastSelectId)
            LC_HttpMgr.Instance.PostUserSelectCharacter();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_PostTaskComplete());
        m_lastUnlockId = None;
    }

    protected override void OnShown() => m_lastSelectId = Park.SelfInfo?.character ?? 0;
}
