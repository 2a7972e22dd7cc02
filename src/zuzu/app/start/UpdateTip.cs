/*
 * Shows an update message in a panel of its own and runs the callback that fits the button
 * clicked. Both Show methods go through Open, which stores the callbacks and picks the buttons;
 * Answer then hides the panel and calls back.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Tells parents that there is a newer version: they may get it, or have to.</summary>
public sealed class UpdateTip : Component
{
    [Child("Panel_Result/TipTitle")] private Label title = null!;
    [Child("Panel_Result/Panel")] private ScrollArea text = null!;
    [Child("Panel_Result/Panel/TipContent")] private Label content = null!;
    [Child("Panel_Result/btnApply")] private Button btnApply = null!;
    [Child("Panel_Result/btnCancel")] private Button btnCancel = null!;
    [Child("Panel_Result/btnKnow")] private Button btnKnow = null!;

    private Action? onYes;
    private Action? onNo;

    public void Show(string message, Action yes, Action no) => Open(message, yes, no);

    /// <summary>There is no way on but the new version.</summary>
    public void ShowForced(string message, Action yes) => Open(message, yes, null);

    protected override void OnCreated()
    {
        // The lambda reads the field at the click, so one binding serves whichever callbacks Open
        // stored last.
        btnApply.Clicked.Add(() => Answer(onYes));
        btnKnow.Clicked.Add(() => Answer(onYes));
        btnCancel.Clicked.Add(() => Answer(onNo));
    }

    private void Open(string message, Action yes, Action? no)
    {
        (onYes, onNo) = (yes, no);
        Object.Visible = true;
        title.Text = "更新提醒";
        content.Text = message;
        text.Place = Vector2.One;
        // A missing refusal marks a forced update: null shows btnKnow alone, otherwise btnApply
        // and btnCancel appear.
        btnKnow.Object.Visible = no == null;
        btnApply.Object.Visible = btnCancel.Object.Visible = no != null;
    }

    private void Answer(Action? answer)
    {
        // Hidden before the callback, so that a callback may open the panel again.
        Object.Visible = false;
        answer?.Invoke();
    }
}
