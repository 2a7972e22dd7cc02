using Stage;

namespace Zuzu;

/// <content>The password that a server may ask for behind the code: set at the first time, checked later.</content>
public partial class LoginPanel
{
    private const int ShortestPassword = 8;

    [Child("btn_password")] private SceneObject passwordPage = null!;
    [Child("btn_password/PasswordEditPanel1")] private SceneObject editPage = null!;
    [Child("btn_password/PasswordEditPanel1/input_password")] private Field newPassword = null!;
    [Child("btn_password/PasswordEditPanel1/input_password1")] private Field newPasswordAgain = null!;
    [Child("btn_password/PasswordEditPanel1/btn_login")] private Button btn_setPassword = null!;
    [Child("btn_password/PasswordPanel1")] private SceneObject checkPage = null!;
    [Child("btn_password/PasswordPanel1/input_password")] private Field password = null!;
    [Child("btn_password/PasswordPanel1/btn_login")] private Button btn_checkPassword = null!;
    [Child("tip")] private SceneObject tipBox = null!;
    [Child("tip/Logintxt_tip1")] private Label txt_tip1 = null!;

    /// <summary>Says something beside the fields.</summary>
    public void ShowLoginTip1(string text)
    {
        txt_tip1.Text = text;
        tipBox.Visible = true;
        Engine.Motions.Call(2, () => tipBox.Visible = false);
    }

    private void InitPasswords()
    {
        newPassword.Changed.Add(_ => CheckPasswords());
        newPasswordAgain.Changed.Add(_ => CheckPasswords());
        password.Changed.Add(_ => CheckPasswords());
        CheckPasswords();
    }

    private void CheckPasswords()
    {
        btn_setPassword.Interactable = newPassword.Text.Length >= ShortestPassword && newPassword.Text.Length == newPasswordAgain.Text.Length;
        btn_checkPassword.Interactable = password.Text.Length >= ShortestPassword;
    }

    private void AskPassword(JsonData account)
    {
        var isNew = account.Text("password") == "";
        ShowPage(passwordPage);
        editPage.Visible = isNew;
        checkPage.Visible = !isNew;
        btn_setPassword.Clicked.Set(() => SetPassword(account));
        btn_checkPassword.Clicked.Set(() => CheckPassword(account));
    }

    private void SetPassword(JsonData account)
    {
        if (newPassword.Text != newPasswordAgain.Text)
            ShowLoginTip1("两次密码输入不一致哦，重新输入吧！");
        else if (!ToolKit.ChackPassword(newPassword.Text))
            ShowLoginTip1("密码要求8位以上数字,字母大小写,特殊字符的组合哦");
        else
            Send(Http.editInfo, account, newPassword.Text, reply =>
            {
                ShowLoginTip("设置成功");
                Enter(account, isNew: true);
            }, static reply => ShowLoginTip(reply.Message));
    }

    private void CheckPassword(JsonData account) =>
        Send(Http.checkpassword, account, password.Text, _ => Enter(account, isNew: true),
            static _ => ShowLoginTip("您的账户或密码错误，重新输入试试吧！"));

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
