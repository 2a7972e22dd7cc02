using Stage;

namespace Zuzu;

/// <summary>A question or message over the page: title, text, and one or two buttons that close it.</summary>
public sealed class TipPanel : Component
{
    [Stored(Required = true)]
    public Label? Title { get; set; }

    [Stored(Required = true)]
    public Label? Content { get; set; }

    [Stored(Required = true)]
    public Button? Yes { get; set; }

    /// <summary>None for a message that can only be taken note of.</summary>
    [Stored]
    public Button? No { get; set; }

    private Action? onYes;
    private Action? onNo;

    public void Ask(string title, string content, Action? yes, Action? no = null, string? yesName = null, string? noName = null)
    {
        Title!.Text = title;
        Content!.Text = content;
        Name(Yes!, yesName);
        Name(No, noName);
        onYes = yes;
        onNo = no;
        Object.Visible = true;
    }

    /// <summary>Closes it without an answer.</summary>
    public void Drop()
    {
        onYes = onNo = null;
        Object.Visible = false;
    }

    protected override void OnCreated()
    {
        Yes!.Clicked.Add(() => Answer(onYes));
        No?.Clicked.Add(() => Answer(onNo));
    }

    /// <summary>The answer may open the panel again, with new actions.</summary>
    private void Answer(Action? answer)
    {
        Drop();
        answer?.Invoke();
    }

    private static void Name(Button? button, string? name)
    {
        if (name != null)
            button?.Object.Children[0].Get<Label>()!.Text = name;
    }
}
