using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>At the first visit the mascot greets the child, which then picks the boy or the girl.</summary>
public sealed class LC_Guide : SingleFrameworkWithTemplate<LC_Guide>
{
    private const int Greeting = 0, Choose = 1, BoyChosen = 2, GirlChosen = 3;

    /// <summary>Seconds into the greeting: its second sentence, and the pause behind which it points to the first room.</summary>
    private const float Welcome = 2.8f, GreetingPause = 5.8f;

    private const float LightScale = 0.6f, SecondsToGo = 0.5f;
    private static readonly Vector2 LightPlace = new(0, -43);

    [Child("Zuzu")] private Puppet mascot = null!;
    [Child("Bubble/Text")] private Label m_txt_tip = null!;
    [Child("btn_enter")] private SceneObject m_btn_enter = null!;
    [Child("select")] private SceneObject m_select = null!;
    [Child("select/boy")] private SceneObject m_boy = null!;
    [Child("select/girl")] private SceneObject m_girl = null!;
    [Child("select/btn_select")] private SceneObject m_btn_select = null!;
    [Child("select/finger")] private SceneObject m_finger = null!;
    [Child("select/boy/light")] private Puppet ani_light = null!;

    public List<Clip> m_clips = [];

    private bool m_canClick;
    private LC_Character m_boyC = null!, m_girlC = null!;
    private Sex_Type defualtSex;

    private SceneObject Chosen => defualtSex == Sex_Type.Boy ? m_boy : m_girl;

    public override void Init()
    {
        InitComponent();
        BindingEvent();
        m_txt_tip.Text = "小朋友你好\n我是Zuzu";
        m_btn_enter.Visible = false;
        ani_light.Object.Scale = Vector2.Zero;
        defualtSex = LC_PersistentData.Instance.SelfInfo?.sex ?? Sex_Type.Boy;
        PutLightOn(Chosen);
        this.Say(m_clips[Greeting]);
        this.Later(Welcome, () => m_txt_tip.Text = "欢迎来到口算\n酷跑游乐园");
        this.Later(GreetingPause, EndGreeting);
    }

    public void InitComponent() =>
        (m_boyC, m_girlC) = (InitCharacter(Sex_Type.Boy, m_boy), InitCharacter(Sex_Type.Girl, m_girl));

    public LC_Character InitCharacter(Sex_Type sex, SceneObject characterParent)
    {
        var figure = LC_GameHall.Instance.GetCharacter(0, sex, "idle");
        figure.Object.PutUnder(characterParent.Find("character"));
        (figure.Object.LocalAt, figure.Object.Scale) = (Vector2.Zero, Vector2.One);
        return figure;
    }

    public void BindingEvent()
    {
        m_btn_enter.OnPress(Btn_Enter_OnClick);
        m_boy.Find("btn")!.OnPress(() => Btn_SelectSex_OnClick(Sex_Type.Boy));
        m_girl.Find("btn")!.OnPress(() => Btn_SelectSex_OnClick(Sex_Type.Girl));
        m_btn_select.OnPress(Btn_Over_OnClick);
    }

    public void Btn_Enter_OnClick()
    {
        if (!m_canClick)
            return;
        m_canClick = false;
        (m_btn_enter.Visible, m_select.Visible) = (false, true);
        mascot.Play("talk2", loop: true);
        ani_light.Object.Scale = new(LightScale);
        m_txt_tip.Text = "请选择\n一个角色";
        AudioManager.Instance.PlayUIAudio(m_clips[Choose], () =>
        {
            m_canClick = true;
            mascot.Play("idle", loop: true);
        });
    }

    public void Btn_SelectSex_OnClick(Sex_Type sex)
    {
        if (sex == defualtSex)
            return;
        defualtSex = sex;
        this.Say(m_clips[sex == Sex_Type.Boy ? BoyChosen : GirlChosen]);
        PutLightOn(Chosen);
        ani_light.Play("chuxian").Queue("idle", loop: true);
    }

    public void Btn_Over_OnClick()
    {
        if (!m_canClick)
            return;
        m_canClick = false;
        LC_PersistentData.Instance.Guide = 1;
        LC_PersistentData.Instance.SelfInfo?.sex = defualtSex;
        LC_HttpMgr.Instance.PostUserGender(defualtSex);
        var hall = LC_GameHall.Instance;
        hall.UpdateUI();
        hall.ReclaimCharacter(m_boyC);
        hall.ReclaimCharacter(m_girlC);
        hall.Finger.Visible = true;
        // the finger speaks, so that the words end with it when the child is quicker
        var voice = hall.Finger.Need<SoundSource>();
        voice.Clip = m_clips[Greeting];
        voice.PlayFrom(GreetingPause);
        hide();
        this.Later(SecondsToGo, Object.Remove);
    }

    /// <summary>Goes home; the guide comes again at the next visit.</summary>
    public void Leave() => ToolKit.GoTo("MainPage");

    private void EndGreeting()
    {
        m_canClick = true;
        Btn_Enter_OnClick();
        m_finger.Visible = true;
        mascot.Play("idle", loop: true);
    }

    private void PutLightOn(SceneObject card)
    {
        ani_light.Object.PutUnder(card);
        (ani_light.Object.LocalAt, ani_light.Object.SiblingIndex) = (LightPlace, card.Find("character")!.SiblingIndex);
        m_boy.Find("frame")!.Visible = card == m_boy;
        m_girl.Find("frame")!.Visible = card == m_girl;
    }
}
