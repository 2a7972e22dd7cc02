using Stage;

namespace Zuzu;

/// <summary>Asks parents to agree before the app does anything for a new child.</summary>
public sealed class AgreementTip : Component
{
    /// <summary>1 once parents have agreed, 2 once the service for sharing knows it.</summary>
    internal const string Key = "agreement_Tip";

    [Child("Tra/Button1")] private Button agree = null!;
    [Child("MaskBlock_Result/Panel_Result/btnCancel")] private Button decline = null!;
    [Child("Tra/Button3")] private Button terms = null!;
    [Child("Tra/Button4")] private Button privacy = null!;
    [Child("Tra/Button5")] private Button childPrivacy = null!;

    public Action? AgreeAction { get; set; }
    public Action? CancelAction { get; set; }

    internal static bool IsAgreed => ZuzuApp.Preferences.Int(Key) != 0;

    /// <summary>Tells the service for sharing, once. False if there is nothing new to tell.</summary>
    internal static bool TellOfConsent()
    {
        if (ZuzuApp.Preferences.Int(Key) != 1)
            return false;
        ZuzuApp.Preferences.Set(Key, 2);
        Global.mobSDK?.PolicyAgreed();
        return true;
    }

    protected override void OnCreated()
    {
        agree.Clicked.Add(Agree);
        decline.Clicked.Add(Decline);
        terms.Clicked.Add(static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.userprivacypolicy));
        privacy.Clicked.Add(static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.privacypolicy));
        childPrivacy.Clicked.Add(static () => DataManager.Instance.OpenUrl(Http.kidprivacypolicy));
    }

    private void Agree()
    {
        ZuzuApp.Preferences.Set(Key, 1);
        ToolKit.UM_Event("Agreement_Agree");
        DataManager.Instance.SetDeviceactivate();
        Object.Visible = false;
        UORMgr.Instance.AddOperation(OperationId.agreeApp);
        AgreeAction?.Invoke();
        HomeNotice.End(HomeNotice.Agreement);
    }

    private void Decline()
    {
        CancelAction?.Invoke();
        ToolKit.UM_Event("Agreement_Cancel");
        Engine.Quit();
    }
}
