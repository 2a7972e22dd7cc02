using Stage;

namespace Zuzu;

/// <summary>
/// The dialog with a three-digit code, for steps without which the app cannot go on. A step that may hang arms its code
/// and withdraws it when it has its answer; a step that failed for good shows its code at once.
/// </summary>
public sealed class ErrorUI : SingleFrameworkWithTemplate<ErrorUI>
{
    private const double Usually = 20;
    private const double SecondsToContact = 5;

    [Child("MaskBlock_Result")] private SceneObject Obj_Tip = null!;
    [Child("MaskBlock_Result/Panel_Result")] private SceneObject panel = null!;
    [Child("MaskBlock_Result/Panel_Result/btnApply")] private Button btnApply = null!;
    [Child("MaskBlock_Result/Panel_Result/btnCancel")] private Button btnCancel = null!;
    [Child("Obj_WeChat")] private SceneObject Obj_WeChat = null!;
    [Child("Obj_WeChat/Panel/Teacher/Text_Wechat")] private Label contact = null!;
    [Child("Obj_WeChat/Panel/Buttons/btnCopy")] private Button btnCopy = null!;
    [Child("Obj_WeChat/Panel/Buttons/btnClose")] private Button btnClose = null!;

    private readonly List<MsgData> allmsgdic = [];

    public int CurrMsg { get; private set; } = 400;

    /// <summary>A step has failed for good: from now on the user can only quit, whatever else is shown.</summary>
    public bool IsForce { get; private set; }

    public override void Init()
    {
        btnApply.Clicked.Add(btnApply_OnClick);
        btnCancel.Clicked.Add(btnCancel_OnClick);
        btnCopy.Clicked.Add(CopyWechat);
        btnClose.Clicked.Add(CloseCopyWechat);
    }

    /// <summary>Arms a code for 20 seconds, or shows it at once with quitting as the only way on.</summary>
    public void SetMsg(int message, bool force)
    {
        if (CurrMsg == ErrorCode.NoUser)
            return;
        IsForce |= force;
        if (force)
            Show(message);
        else
            dicaddkey(message, Usually);
    }

    /// <summary>Arms a code for some seconds.</summary>
    public void SetMsg(int message, float timer)
    {
        if (CurrMsg != ErrorCode.NoUser)
            dicaddkey(message, timer);
    }

    /// <summary>Shows the code of a step whose request ended without an answer; "keep waiting" then does the step again.</summary>
    public void SetMsg(int message, Action again)
    {
        if (CurrMsg == ErrorCode.NoUser)
            return;
        dicaddkey(message, 0);
        allmsgdic.Find(armed => armed.msg == message)!.Again = again;
    }

    /// <summary>Withdraws an armed code. A dialog that already shows it stays.</summary>
    public void CallOffMsgTip(int msg) => dicremovekey(msg);

    public void dicaddkey(int msg, double time)
    {
        dicremovekey(msg);
        allmsgdic.Add(new MsgData(msg, time));
    }

    public void dicremovekey(int msg) => allmsgdic.RemoveAll(armed => armed.msg == msg);

    /// <summary>Shows the dialog for <see cref="CurrMsg"/>.</summary>
    public void CallMsgTip()
    {
        Obj_Tip.Visible = true;
        var shown = new[] { $"Image_{(CurrMsg - 400) / 10 * 10:00}", $"Image_{CurrMsg % 10}" };
        foreach (var digit in panel.Children.Where(child => child.Name.StartsWith("Image_", StringComparison.Ordinal)))
            digit.Visible = shown.Contains(digit.Name);
        btnCancel.Object.Visible = !IsForce;
        btnApply.Object.At = new(IsForce ? 0 : 202.5f, -233);
        if (CurrMsg == ErrorCode.NoPatches)
            LuaManager.ForgetScripts();
    }

    /// <summary>Shows whom to ask for help.</summary>
    public void CallMsgTip2()
    {
        contact.Text = Contact;
        Obj_WeChat.Find("Panel/Teacher")!.Visible = btnCopy.Object.Visible = Contact != "";
        Obj_WeChat.Find("Panel/Nobody")!.Visible = Contact == "";
        Obj_WeChat.Visible = true;
    }

    public void btnApply_OnClick()
    {
        Obj_Tip.Visible = false;
        if (CurrMsg == ErrorCode.NoUser && Global.userInfo.UID == "")
            ZuzuApp.Preferences.DeleteAll();
        Engine.Quit();
    }

    /// <summary>Steps that have ended without an answer are taken again, also those whose code another one covers.</summary>
    public void btnCancel_OnClick()
    {
        Obj_Tip.Visible = false;
        if (allmsgdic.Find(armed => armed.msg == CurrMsg) is { Again: null } waiting)
        {
            waiting.timer = SecondsToContact;
            waiting.Next = MsgData.Step.Contact;
        }
        var ended = allmsgdic.FindAll(static armed => armed.Again != null);
        allmsgdic.RemoveAll(ended.Contains);
        foreach (var step in ended)
            step.Again!();
    }

    public void CopyWechat() => ToolKit.CopyGoToWeChat(Contact, null);

    public void CloseCopyWechat() => Engine.Quit();

    protected override void OnFrame()
    {
        for (var i = 0; CurrMsg != ErrorCode.NoUser && i < allmsgdic.Count; i++)
        {
            var armed = allmsgdic[i];
            if (armed.Next == MsgData.Step.Nothing || (armed.timer -= Clock.Step) > 0)
                continue;
            var step = armed.Next;
            armed.Next = MsgData.Step.Nothing;
            CurrMsg = armed.msg;
            if (step == MsgData.Step.Dialog)
                CallMsgTip();
            else
                CallMsgTip2();
        }
    }

    private static string Contact => DataManager.Instance.GetUserWechet(1).Text("wechat");

    private void Show(int message)
    {
        CurrMsg = message;
        CallMsgTip();
    }
}
