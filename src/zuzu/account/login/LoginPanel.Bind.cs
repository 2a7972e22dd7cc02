using Stage;

namespace Zuzu;

/// <content>Somebody whom the server does not know yet gets an account, with a phone number where it asks for one.</content>
public partial class LoginPanel
{
    [Child("Tran/BindPanel")] private SceneObject BindPanel = null!;
    [Child("Tran/BindPanel/input_bind_phone")] private Field input_bind_phone = null!;
    [Child("Tran/BindPanel/input_bind_code")] private Field input_bind_code = null!;
    [Child("Tran/BindPanel/btn_bind_getCode")] private Button btn_bind_getCode = null!;
    [Child("Tran/BindPanel/btn_bind")] private Button btn_bind = null!;
    [Child("Tran/BindPanel/btn_skin")] private Button btn_skin = null!;
    [Child("btn_bind_close")] private Button btn_bind_close = null!;

    private CodeCountdown bindCountdown = null!;

    /// <summary>Has a code sent to the phone that is to be bound.</summary>
    public void GetBindAuthCode_onClick()
    {
        bindCountdown.Start(this);
        AskForCode(input_bind_phone.Text, refused: bindCountdown.Stop);
    }

    /// <summary>Registers whoever is logging in, with the phone number if its page is open.</summary>
    public void Bind_onClick()
    {
        if (BindPanel.Visible)
            (wechatResult["mobile"], wechatResult["code"]) = (input_bind_phone.Text, input_bind_code.Text);
        wechatResult.TryAdd("babyname", "");
        foreach (var (name, value) in AboutTheChild())
            wechatResult.TryAdd(name, value);
        wechatResult.TryAdd("study_stage", "");
        SendIdentity(ishuawei ? Http.huawei_register : Http.wechat_register, TakeRegistration);
    }

    /// <summary>Goes back to where parents came from.</summary>
    public void CloseBind()
    {
        hidezuzuTween();
        ShowPage(loginPanel);
        ScanAgain();
    }

    private void InitBindPage()
    {
        bindCountdown = new(input_bind_phone, input_bind_code, btn_bind_getCode);
        // after a change of the number, a longer code has to be touched again
        input_bind_phone.Changed.Add(_ => OfferBinding(input_bind_code.Text.Length == ShortestCode));
        input_bind_code.Changed.Add(code => OfferBinding(code.Length >= ShortestCode));
        btn_bind_getCode.Clicked.Add(GetBindAuthCode_onClick);
        btn_bind.Clicked.Add(Bind_onClick);
        btn_skin.Clicked.Add(Bind_onClick);
        btn_bind_close.Clicked.Add(CloseBind);
        btn_skin.Object.Visible = !MainManager.Instance.registerNeedPhone;
        OfferBinding(false);
    }

    private void OfferBinding(bool hasCode) => btn_bind.Interactable = hasCode && bindCountdown.HasPhone;

    private void BindPhoneNum()
    {
        if (!MainManager.Instance.registerShowBindPhone)
        {
            Bind_onClick();
            return;
        }
        ShowPage(BindPanel);
        Say(AskForPhone);
    }

    private void TakeRegistration(WebRequest reply)
    {
        // the page for scanning has said to wait for this answer
        if (wechatObj.Visible && !reply.Succeeded)
            LeaveScanPage();
        if (ishuawei && reply.Status != 200)
            return;
        if (reply.Status is 0 or >= 400)
            ShowLoginTip(NoNetwork);
        else if (reply is { Code: "200", Data: { } account })
        {
            DataManager.Instance.SaveUserData(account, 1);
            LoginSuccess();
        }
        else if (reply.Code == "300")
            ShowTip.Instance.ShowPanelGetResult(
                "绑定的手机号已经存在账号，是否使用手机号码登录", GoOnByPhone, BeginAnew, "提示信息", "好的", "取消");
        else if (reply.Code == "304")
            ShowTip.Instance.ShowMaskBlock_BindTip();
        else
            ShowLoginTip(reply.Message is { Length: > 0 } reason ? reason : "绑定失败！");
    }

    private void GoOnByPhone()
    {
        LeaveScanPage();
        (input_phone.Text, input_code.Text) = (input_bind_phone.Text, input_bind_code.Text);
        CheckFields();
    }

    private void BeginAnew()
    {
        LeaveScanPage();
        if (Global.isPad && !ishuawei)
            WeChatLogin_onClick();
    }
}
