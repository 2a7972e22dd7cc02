/*
 * Runs the update panel of the loading page. A Show method stores the callbacks and button texts,
 * then OpenUpdate fills and shows the panel. A click ends in CloseUpdate, which hides it and runs
 * the chosen callback. OnCreated calls BindingUpdateBtn first, as clicks do nothing until the
 * handlers are set.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>Tells parents that there is a newer version: they may get it, or have to.</content>
public sealed partial class LoadingPage
{
    [Child("UpdateTip")] private SceneObject Update_Result = null!;
    [Child("UpdateTip/Panel_Result/TipTitle")] private Label UpdateTitle = null!;
    [Child("UpdateTip/Panel_Result/Panel")] private ScrollArea UpdateBar = null!;
    [Child("UpdateTip/Panel_Result/Panel/TipContent")] private Label UpdateText = null!;
    [Child("UpdateTip/Panel_Result/btnApply")] private Button YesBtn = null!;
    [Child("UpdateTip/Panel_Result/btnApply/Text")] private Label YesText = null!;
    [Child("UpdateTip/Panel_Result/btnCancel")] private Button NoBtn = null!;
    [Child("UpdateTip/Panel_Result/btnCancel/Text")] private Label NoText = null!;
    [Child("UpdateTip/Panel_Result/btnKnow")] private Button KnowBtn = null!;
    [Child("UpdateTip/Panel_Result/btnKnow/Text")] private Label KnowText = null!;

    private Action? UpdateYes;
    private Action? UpdateNo;

    public void BindingUpdateBtn()
    {
        YesBtn.Clicked.Set(ApplyUpdate_Result);
        // Shares the handler of YesBtn, because OpenUpdate shows just one of the two.
        KnowBtn.Clicked.Set(ApplyUpdate_Result);
        NoBtn.Clicked.Set(CancelUpdate_Result);
    }

    public void ShowUpdate_Result(string message, Action? onYes, Action? onNo, string title, string applyName, string cancelName)
    {
        (UpdateYes, UpdateNo) = (onYes, onNo);
        (YesText.Text, NoText.Text) = (applyName, cancelName);
        OpenUpdate(message, title, isForced: false);
    }

    /// <summary>There is no way on but the new version.</summary>
    public void ShowForcedUpdate_Result(string message, Action? onYes, string title, string applyName)
    {
        (UpdateYes, UpdateNo) = (onYes, null);
        // A forced update shows KnowBtn alone, so its text takes the apply name.
        KnowText.Text = applyName;
        OpenUpdate(message, title, isForced: true);
    }

    public void ApplyUpdate_Result() => CloseUpdate(UpdateYes);

    public void CancelUpdate_Result() => CloseUpdate(UpdateNo);

    private void OpenUpdate(string message, string title, bool isForced)
    {
        Update_Result.Visible = true;
        (UpdateTitle.Text, UpdateText.Text) = (title, message);
        // Set at each opening, so that scrolling in an earlier message does not carry over.
        UpdateBar.Place = Vector2.One;
        KnowBtn.Object.Visible = isForced;
        YesBtn.Object.Visible = NoBtn.Object.Visible = !isForced;
    }

    private void CloseUpdate(Action? answer)
    {
        Update_Result.Visible = false;
        // Cleared before the call, so that a callback which opens the panel again keeps the
        // callbacks it stores. The answer itself survives in the parameter, and a second click
        // finds null and runs nothing.
        UpdateYes = UpdateNo = null;
        answer?.Invoke();
    }
}
