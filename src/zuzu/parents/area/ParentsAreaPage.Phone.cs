using System.Text.RegularExpressions;
using Stage;

namespace Zuzu;

/// <content>The tab with the ways to log in, and the first of them: the phone.</content>
public sealed partial class ParentsAreaPage
{
    private const int PhoneLength = 11, CodeLength = 6, SecondsToNextCode = 60;
    private const string CodeInput = "AuthCode/Input_AuthCode";

    [Child("Bind")] private SceneObject Bind = null!;
    [Child("oldPhone")] private SceneObject oldPhone = null!;
    [Child("bindPhone")] private SceneObject bindPhone = null!;

    private Motion? countdown;
    private Button? btn_ReduceTimer;
    private Label? text_ReduceTimer;

    /// <summary>The seconds until another code can be asked for.</summary>
    public int timer { get; private set; }

    public void InitBind()
    {
        Write(Bind, "txt_phone", PhoneText);
        Write(Bind, "btn_phone/Text", User.HavePhone ? "解除绑定" : "绑定手机");
        Write(Bind, "txt_nickname", WechatText);
        Write(Bind, "btn_wechat/Text", User.HaveWechat ? "更换绑定" : "绑定微信");
        OnPress(Bind, "btn_phone", BindPhone);
        OnPress(Bind, "btn_wechat", BindWechat);
    }

    /// <summary>Opens the form that binds a phone, or the one that lets the bound one go.</summary>
    public void BindPhone()
    {
        if (!User.HavePhone)
            OpenBinding();
        else if (User.HaveWechat)
            OpenUnbinding();
        else
            Tell("请先绑定微信");
    }

    /// <summary>A number with its middle hidden.</summary>
    public static string ReturnPhoneNO(string phoneNo) => Regex.Replace(phoneNo, @"(\d{3})(\d{4})(\d{4})", "$1****$3");

    /// <summary>Counts down a minute: type 1 on the code button, type 2 unseen.</summary>
    public void StartTimer(int type)
    {
        timer = SecondsToNextCode;
        if (type is not (1 or 2))
            return;
        Action step = type == 1 ? ReduceTimer : ReduceTimer2;
        countdown?.Kill();
        countdown = Engine.Motions.Repeat(1, 1, step).OnRealTime().OwnedBy(this);
        step();
    }

    public void ReduceTimer()
    {
        var isOver = --timer <= 0;
        btn_ReduceTimer?.Interactable = isOver;
        text_ReduceTimer?.Text = isOver ? "获取验证码" : $"倒计时 {timer} s";
        if (isOver)
            countdown?.Kill();
    }

    public void ReduceTimer2() => timer--;

    private void OpenBinding()
    {
        var (phone, code) = (bindPhone.Find<Field>("inputPhone/Input")!, bindPhone.Find<Field>(CodeInput)!);
        OpenPhoneForm(bindPhone, () => phone.Text);
        phone.Changed.Set(_ => CheckFields());
        code.Changed.Set(_ => CheckFields());
        CheckFields();
        OnPress(bindPhone, "Button", () => SendPhone(Http.mobilelogin, phone.Text, code.Text, bound =>
        {
            User.Phone = bound;
            User.IsRegister = true;
            ZuzuApp.Preferences.Save();
            Tell("绑定成功！");
            bindPhone.Visible = false;
            InitBind();
        }));

        void CheckFields()
        {
            var isPhone = phone.Text.Length == PhoneLength;
            btn_ReduceTimer!.Interactable = isPhone && timer <= 0;
            bindPhone.Find<Button>("Button")!.Interactable = isPhone && code.Text.Length == CodeLength;
        }
    }

    private void OpenUnbinding()
    {
        OpenPhoneForm(oldPhone, static () => User.Phone);
        Write(oldPhone, "TextPhone", "手机号：" + ReturnPhoneNO(User.Phone));
        OnPress(oldPhone, "Button", () => SendPhone(Http.mobileUnbindUrl, User.Phone, oldPhone.Find<Field>(CodeInput)!.Text, _ =>
        {
            User.Phone = "";
            Tell("解绑成功！");
            oldPhone.Visible = false;
            InitBind();
            BindPhone();
        }));
    }

    /// <summary>Shows an empty form, whose code button has a code sent to a number.</summary>
    private void OpenPhoneForm(SceneObject form, Func<string> number)
    {
        countdown?.Kill();
        timer = 0;
        form.Visible = true;
        form.All<Field>().ForEach(static field => field.Text = "");
        var confirm = form.Find<Button>("Button")!;
        confirm.Interactable = false;
        btn_ReduceTimer = form.Find<Button>("AuthCode/Btn_GetAuthCode")!;
        btn_ReduceTimer.Interactable = true;
        text_ReduceTimer = btn_ReduceTimer.Object.Find<Label>("Text")!;
        text_ReduceTimer.Text = "发送验证码";
        btn_ReduceTimer.Clicked.Set(() =>
        {
            StartTimer(1);
            PostForPhone(Http.getmobilecode, new() { ["mobile"] = number() }, () =>
            {
                Tell("验证码发送成功");
                form.Find<Field>(CodeInput)!.Text = "";
                confirm.Interactable |= form == oldPhone;
            });
        });
    }

    private void SendPhone(string url, string number, string code, Action<string> accepted) =>
        PostForPhone(url, new() { ["mobile"] = number, ["code"] = code }, () => accepted(number));

    private void PostForPhone(string url, Dictionary<string, object> fields, Action accepted) =>
        Post(url, new(fields) { ["id"] = User.UID }, reply =>
        {
            if (HasWholeCode(reply) && IsAccepted(reply))
                accepted();
        });
}
