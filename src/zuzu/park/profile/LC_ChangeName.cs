using Stage;

namespace Zuzu;

/// <summary>The child's name, figure and face in the park. After a login it only asks for name and face.</summary>
public sealed partial class LC_ChangeName : SingleFrameworkWithTemplate<LC_ChangeName>
{
    [Child("First")] private SceneObject firstFace = null!;
    [Child("First/Paper/input_name")] private Field input_Setname = null!;
    [Child("First/Paper/btn_head/headIcon")] private LC_HeadIcon firstHead = null!;
    [Child("First/Paper/btn_head/headIcon/mask/icon")] private Picture Icon_Image = null!;
    [Child("LC_Setting")] private SceneObject _trans_setting = null!;
    [Child("LC_Setting/Paper/btn_head")] private SceneObject m_btn_head = null!;
    [Child("LC_Setting/Paper/btn_boy")] private SceneObject m_btn_boy = null!;
    [Child("LC_Setting/Paper/btn_girl")] private SceneObject m_btn_girl = null!;
    [Child("LC_Setting/Paper/btn_save")] private SceneObject m_btn_save = null!;
    [Child("LC_Setting/Paper/Checkmark")] private SceneObject m_trans_checkmark = null!;
    [Child("LC_Setting/Paper/InputField_name")] private Field m_input_name = null!;
    [Child("LC_Setting/Paper/btn_head/headIcon")] private LC_HeadIcon m_headIcon = null!;

    /// <summary>The face chosen here: the number of a built-in one, or the path of a photo.</summary>
    private string userIcon = "";

    /// <summary>The copy of the child's record that the settings edit; null while they are closed.</summary>
    private LC_PlayerInfo? m_info;

    private static MainUserInfo User => Global.userInfo;
    private static LC_PlayerInfo Child => LC_PersistentData.Instance.SelfInfo ?? new OwnPlayer();

    /// <summary>Asks a child who has just logged in for its name, on a fresh page.</summary>
    public static void AskForName(SceneObject? over)
    {
        Inst?.Object.RemoveNow();
        simpleShow(over);
    }

    /// <summary>A child who has no face yet gets one of the built-in ones.</summary>
    public override void Init()
    {
        userIcon = User.UserIcon == "" ? LC_HeadIconManager.Instance.GetAIIconId() : User.UserIcon;
        firstHead.InitItem(userIcon);
        input_Setname.Text = User.Name;
        BindPhotoSources();
        m_btn_head.OnPress(EditorHead);
        m_btn_boy.OnPress(() => EditorSex(Sex_Type.Boy));
        m_btn_girl.OnPress(() => EditorSex(Sex_Type.Girl));
        m_btn_save.OnPress(Save);
    }

    public void Btn_over_SetChangeName()
    {
        if (IsGoodName(input_Setname.Text))
            SaveUserData();
    }

    /// <summary>Keeps whatever name there is, also one that is not Chinese.</summary>
    public void Btn_Close_Close()
    {
        if (input_Setname.Text != "")
            SaveUserData();
        else
            Skip();
    }

    /// <summary>Leaves the first question without an answer.</summary>
    public void Skip() => Object.Remove();

    public void SaveUserData() => Send(input_Setname.Text, userIcon, Object.Remove);

    /// <summary>Opens the settings, on a copy of the child's record.</summary>
    public void InitSetting()
    {
        (firstFace.Visible, _trans_setting.Visible) = (false, true);
        m_info = new() { name = Child.name, sex = Child.sex, headIcon = Child.headIcon };
        InitCheckmark();
        m_input_name.Text = m_info.name;
    }

    public void EditorSex(Sex_Type sex_Type)
    {
        m_info?.sex = sex_Type;
        InitCheckmark();
    }

    /// <summary>A face that was not chosen changes, too.</summary>
    public void InitCheckmark()
    {
        m_trans_checkmark.At = (m_info?.sex == Sex_Type.Girl ? m_btn_girl : m_btn_boy).At;
        m_headIcon.InitItem(m_info?.headIcon ?? "", sex: m_info?.sex);
    }

    public bool IsChangeSex() => m_info != null && m_info.sex != Child.sex;

    public bool IsChangeName() => m_info != null && m_info.name != Child.name;

    public bool IsChangeHead() => m_info != null && m_info.headIcon != Child.headIcon;

    /// <summary>Sends what has changed and closes the settings; they stay open when the school could not be told.</summary>
    public void Save()
    {
        if (m_info is not { } edited || !IsGoodName(m_input_name.Text))
            return;
        edited.name = m_input_name.Text;
        if (IsChangeSex())
            SaveSex(SaveRest);
        else
            SaveRest();

        void SaveRest()
        {
            m_info = edited; // who closes the settings while they are being saved has saved them
            if (IsChangeName() || IsChangeHead())
                SaveOther();
            else
                this.Live()?.hide();
        }
    }

    public void SaveSex(Action? call) => LC_HttpMgr.Instance.PostUserGender((m_info ?? Child).sex, () =>
    {
        TellAll();
        call?.Invoke();
    });

    public void SaveOther() =>
        Send(IsChangeName() ? m_info!.name : "", IsChangeHead() ? userIcon : "", () => this.Live()?.hide());

    protected override void OnHidden()
    {
        m_info = null;
        _obj_getPhoto.Visible = false;
    }

    /// <summary>Tells the school a name and a face. What is empty stays as it is.</summary>
    private static void Send(string name, string face, Action then)
    {
        var changes = new Dictionary<string, object>();
        if (name != "")
            changes["baby_name"] = name;
        if (face != "")
            changes["user_icon_image"] = face;
        DataManager.Instance.SaveUserMulti_Data(changes, () =>
        {
            if (name != "")
                Child.name = name;
            if (face != "")
                Child.headIcon = face;
            TellAll();
            then();
        }, failed: static () => ShowTip.Instance.ShowMessageDelayHide("网络异常"), showTip: true);
    }

    private static void TellAll() => Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack(MainUserInfo.ProfileNotice));

    private static bool IsName(string name) => Holds(name != "", "请输入名称");

    private static bool IsGoodName(string name) => IsName(name) && Holds(ToolKit.ChackName(name), "请输入宝贝的中文昵称");

    private static bool Holds(bool rule, string otherwise)
    {
        if (!rule)
            ShowTip.Instance.ShowMessageDelayHide(otherwise);
        return rule;
    }
}
