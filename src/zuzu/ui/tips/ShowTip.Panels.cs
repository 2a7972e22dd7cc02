using Stage;

namespace Zuzu;

public sealed partial class ShowTip
{
    [Child(Tips + "MaskBlock_Text")] private TipPanel MaskBlock_Text = null!;
    [Child(Tips + "MaskBlock_Result")] private TipPanel MaskBlock_Result = null!;
    [Child(Tips + "NetTip_Result")] private TipPanel NetTipObj = null!;
    [Child(Tips + "MaskBlock_Result_CompleteInfo")] private TipPanel MaskBlock_Result_CompleteInfo = null!;
    [Child(Tips + "MaskBlock_BuyTip")] private TipPanel MaskBlock_BuyTip = null!;
    [Child(Tips + "MaskBlock_BindTip")] private SceneObject MaskBlock_BindTip = null!;

    /// <summary>The question of <see cref="ShowPanelGetResult"/> waits for its answer.</summary>
    public bool IsAsking => MaskBlock_Result.Object.Visible;

    /// <summary>The panel whose message waits to be taken note of, if there is one.</summary>
    public TipPanel? OpenMessage =>
        MaskBlock_BuyTip.Object.Visible ? MaskBlock_BuyTip : MaskBlock_Text.Object.Visible ? MaskBlock_Text : null;

    public override void Init()
    {
        MaskBlock_Text.Wire(btnKnow_OnClick);
        MaskBlock_Result.Wire(btnApply_OnClick, btnCancel_OnClick);
        NetTipObj.Wire(NetTipApply_OnClick, NetTipCancel_OnClick);
        MaskBlock_Result_CompleteInfo.Wire(ApplyCompleteInfoTip_Result_Portrait, CancelCompleteInfoTip_Result_Portrait);
    }

    /// <summary>Tells something that the user takes note of with one button.</summary>
    public TipPanel ShowPanelMessage(string message, Action? OnClickKnow, string title, string btnKnowName) =>
        Open(MaskBlock_Text).Ask(title, message, OnClickKnow, yesName: btnKnowName);

    /// <summary>Asks something; a second question replaces the first, which is never answered then.</summary>
    public void ShowPanelGetResult(string message, Action? OnClickYes, Action? OnClickNo, string title, string btnApplyName, string btnCancelName) =>
        Open(MaskBlock_Result).Ask(title, message, OnClickYes, OnClickNo, btnApplyName, btnCancelName);

    /// <summary>Asks before something is deleted.</summary>
    public void AskToDelete(string message, Action delete, string title, string btnApplyName, string btnCancelName = "取消")
    {
        ShowPanelGetResult(message, delete, null, title, btnApplyName, btnCancelName);
        MaskBlock_Result.Warn(Library.Clip("voice/ShowTip/delete"));
    }

    public void HidePanelGetResult() => MaskBlock_Result.Drop();

    /// <summary>Asks whether to go on with something that needs the network.</summary>
    public void ShowNetPanelGetResult(Action? OnClickYes, Action? OnClickNo, string title, string content) =>
        Open(NetTipObj).Ask(title, content, OnClickYes, OnClickNo);

    /// <summary>The question for pages that stand upright.</summary>
    public void ShowCompleteTip_Result_Portrait(string message, Action? OnClickYes, Action? OnClickNo, string btnApplyName, string btnCancelName, string title) =>
        MaskBlock_Result_CompleteInfo.Ask(title, message, OnClickYes, OnClickNo, btnApplyName, btnCancelName);

    /// <summary>Says what the school has to say after a gift was exchanged.</summary>
    public TipPanel ShowBuyTip(Action? call) =>
        Open(MaskBlock_BuyTip).Ask("提示信息", DataManager.Instance.GetWordByKey("giftexchange"), call);

    /// <summary>Says that the phone number is bound to another account.</summary>
    public void ShowMaskBlock_BindTip() => PopUp(MaskBlock_BindTip);

    // the panels' buttons; a script may press them too
    public void btnKnow_OnClick() => MaskBlock_Text.Accept();
    public void btnApply_OnClick() => MaskBlock_Result.Accept();
    public void btnCancel_OnClick() => MaskBlock_Result.Decline();
    public void NetTipApply_OnClick() => NetTipObj.Accept();
    public void NetTipCancel_OnClick() => NetTipObj.Decline();
    public void ApplyCompleteInfoTip_Result_Portrait() => MaskBlock_Result_CompleteInfo.Accept();
    public void CancelCompleteInfoTip_Result_Portrait() => MaskBlock_Result_CompleteInfo.Decline();

    private static TipPanel Open(TipPanel panel)
    {
        PopUp(panel.Object);
        return panel;
    }
}
