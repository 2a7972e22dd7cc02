using Stage;

namespace Zuzu;

/// <summary>Lets the escape key press the button that closes a panel, while that panel is the last one shown.</summary>
public sealed class Escape : Component
{
    [Stored(Required = true)]
    public Button? Button { get; set; }

    protected override void OnShown() => Input.Back.Add(Press);

    protected override void OnHidden() => Input.Back.Remove(Press);

    /// <summary>A wait, a message or a question lies before every panel; the question goes without an answer.</summary>
    private void Press()
    {
        if (ShowTip.Inst is { IsAsking: true } tips)
            tips.HidePanelGetResult();
        else if (ShowTip.Inst?.OpenMessage is { } message)
            message.Yes!.Click();
        else if (ShowTip.Inst is not { IsWaiting: true })
            Button!.Click();
    }
}
