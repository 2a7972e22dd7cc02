using Stage;

namespace Zuzu;

/// <content>The password that a server may ask for behind the code: set at the first time, checked later.</content>
public partial class LoginPanel
{
    private const int ShortestPassword = 8;

    /// <summary>Each way in has its own two pages; their names end in this number.</summary>
    private const int PhonePages = 1, WeChatPages = 2;

    /// <summary>What the school answers with while an account is locked, after too many wrong passwords.</summary>
    private const string Locked = "302";

    [Child("btn_password")] private SceneObject passwordPage = null!;
    [Child("tip")] private SceneObject tipBox = null!;
    [Child("tip/Logintxt_tip1")] private Label txt_tip1 = null!;

    /// <summary>Says something beside the fields.</summary>
    public void ShowLoginTip1(string text)
    {
        txt_tip1.Text = text;
        tipBox.Visible = true;
        Engine.Motions.Call(2, () => tipBox.Visible = false);
    }

    /// <summary>Asks for the password of the account that a WeChat login has answered with, of whatever type it was.</summary>
    public void New_WechatLogin(JsonData reply, int type) => AskPassword(reply["data"], WeChatPages);

    private void AskPassword(JsonData account, int pages)
    {
        var isNew = account.Text("password") == "";
        var page = passwordPage.Find(isNew ? $"PasswordEditPanel{pages}" : $"PasswordPanel{pages}")!;
        ShowPage(passwordPage);
        foreach (var each in passwordPage.Children)
            each.Visible = each == page;

        var (first, button) = (page.Find<Field>("input_password")!, page.Find<Button>("btn_login")!);
        var again = page.Find<Field>("input_password1") ?? first;
        void Offer(string _) => button.Interactable = first.Text.Length >= ShortestPassword && first.Text.Length == again.Text.Length;
        first.Changed.Add(Offer);
        again.Changed.Add(Offer);
        Offer("");
        button.Clicked.Set(isNew ? () => SetPassword(account, first.Text, again.Text) : () => CheckPassword(account, first.Text));
    }

    private void SetPassword(JsonData account, string typed, string again)
    {
        if (typed != again)
            ShowLoginTip1("两次密码输入不一致哦，重新输入吧！");
        else if (!ToolKit.ChackPassword(typed))
            ShowLoginTip1("密码要求8位以上数字,字母大小写,特殊字符的组合哦");
        else
            Send(Http.editInfo, account, typed, reply =>
            {
                ShowLoginTip("设置成功");
                EnterWithPassword(account);
            }, static reply => ShowLoginTip(reply.Message));
    }

    private void CheckPassword(JsonData account, string typed) =>
        Send(Http.checkpassword, account, typed, _ => EnterWithPassword(account),
            static reply => ShowLoginTip(reply.Code == Locked ? reply.Message : "您的账户或密码错误，重新输入试试吧！"));

    /// <summary>The account is kept as a new one, also that of somebody who only logged in.</summary>
    private void EnterWithPassword(JsonData account)
    {
        DataManager.Instance.SaveUserData(account, 1);
        LoginSuccess();
    }

    /// <summary>Only a digest leaves the device.</summary>
    private void Send(string url, JsonData account, string typed, Action<WebRequest> accepted, Action<WebRequest> refused)
    {
        var id = account.Text("id");
        var digest = Global.SHA1(id + ZuzuApp.Settings.PasswordSalt + typed);
        Engine.Start(ToolKit.PostHttp(url, new() { ["id"] = id, ["password"] = digest }, reply =>
        {
            if (reply.Status == 200)
                (reply.Code == "200" ? accepted : refused)(reply);
            else
                ShowLoginTip(Unknown);
        }, showTip: true), this);
    }
}
