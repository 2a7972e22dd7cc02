using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The older, upright form for a child's name, age and sex. Its ways to log in and its invitation lead nowhere.</summary>
public sealed class LoginPager : BasePager<LoginPager>
{
    private const int InviteLength = 6;
    private const string Form = "LoginPage/Image_Down/";

    private static readonly SKColor Chosen = new(76, 177, 229), NotChosen = new(156, 156, 156);

    [Child("LoginPage/DataManager")] private BirthdayPicker birthday = null!;
    [Child(Form + "NickName/InputField_Name")] private Field nameField = null!;
    [Child(Form + "Birthday/Button_Age")] private Button ageButton = null!;
    [Child(Form + "Birthday/Button_Age/Text_age")] private Label age = null!;
    [Child(Form + "Toggle_Group/Toggle_Boy")] private Toggle boy = null!;
    [Child(Form + "Toggle_Group/Toggle_Boy/Label_boy")] private Label boyLabel = null!;
    [Child(Form + "Toggle_Group/Toggle_Gril")] private Toggle girl = null!;
    [Child(Form + "Toggle_Group/Toggle_Gril/Label_girl")] private Label girlLabel = null!;
    [Child(Form + "Btn_SubmitInfo")] private Button submit = null!;
    [Child(Form + "Btn_Login")] private Button haveAccount = null!;
    [Child(Form + "login")] private SceneObject loginPanel = null!;
    [Child(Form + "login/btn_regist")] private Button register = null!;
    [Child("LoginPage/InviteBg/InputField")] private Field invite = null!;
    [Child("LoginPage/InviteBg/btn_next")] private Button submitInvite = null!;
    [Child("LoginPage/InviteBg/Btn_Login")] private Button loginInstead = null!;

    private bool _isSelectAge;

    public override int pagerID => 1001;

    /// <summary>The buttons offer to log in, not to register.</summary>
    public bool isLogin { get; private set; }

    /// <summary>Keeps the name, if there is one, and offers to register.</summary>
    public void Button_Btn_SubmitInfo_onClick()
    {
        if (nameField.Text != "")
            Global.userInfo.Name = nameField.Text;
        Offer(login: false);
    }

    public void Button_Btn_HaveAccountLogin_onClick() => Offer(login: true);

    public void Button_Button_Age_onClick() => birthday.Ask(UpdateBirthdayText);

    /// <summary>Shows how old a child is who was born on that day; a year to come is ignored.</summary>
    public void UpdateBirthdayText(int babyYear, int babyMonth, int babyDay)
    {
        var today = Clock.Now;
        if (babyYear > today.Year)
            return;
        var isToCome = (today.Month, today.Day).CompareTo((babyMonth, babyDay)) < 0;
        var years = Math.Max(0, today.Year - babyYear - (isToCome ? 1 : 0));
        age.Text = $"您的宝宝<color=#D6960DFF><size= 55>{years}</size></color>岁了";
        _isSelectAge = true;
        CheckCompleteInfo();
    }

    public void CheckCompleteInfo() => submit.Interactable = nameField.Text != "" && _isSelectAge;

    public void SubmitInvite()
    {
        if (invite.Text.Length != InviteLength)
            ShowTip.Instance.ShowMessageDelayHide("请输入6位邀请码");
    }

    protected override void InitComponent() => CheckCompleteInfo();

    protected override void BindingEvent()
    {
        haveAccount.Clicked.Add(Button_Btn_HaveAccountLogin_onClick);
        loginInstead.Clicked.Add(Button_Btn_HaveAccountLogin_onClick);
        ageButton.Clicked.Add(Button_Button_Age_onClick);
        submit.Clicked.Add(Button_Btn_SubmitInfo_onClick);
        register.Clicked.Add(Button_Btn_SubmitInfo_onClick);
        submitInvite.Clicked.Add(SubmitInvite);
        nameField.Changed.Add(_ => CheckCompleteInfo());
        boy.Changed.Add(isOn => Choose(isOn, "男", boyLabel, girlLabel));
        girl.Changed.Add(isOn => Choose(isOn, "女", girlLabel, boyLabel));
        Offer(login: false);
    }

    protected override void _Start() => Global.Turn(Screen.Phone);

    protected override void _Disable() => Global.SetRequestedLandscapeOrientation();

    private static void Choose(bool isOn, string sex, Label own, Label other)
    {
        if (isOn)
            (Global.userInfo.Sex, own.Ink, other.Ink) = (sex, Chosen, NotChosen);
    }

    private void Offer(bool login)
    {
        isLogin = login;
        var deed = login ? "登录" : "注册";
        loginPanel.Find<Label>("BtnPhone/Text")!.Text = "手机号" + deed;
        loginPanel.Find<Label>("BtnWechat/Text")!.Text = "微信" + deed;
        loginPanel.Visible = true;
        loginPanel.Find("Text")!.Visible = !login;
        register.Object.Visible = login;
    }
}
