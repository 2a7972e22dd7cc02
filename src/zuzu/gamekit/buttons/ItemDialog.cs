using Stage;

namespace Zuzu;

/// <summary>Tells or asks something about a game item, with its picture. It goes with its answer.</summary>
public sealed class ItemDialog : Component
{
    [Child("")] private SoundSource voice = null!;
    [Child("Panel_Result")] private SceneObject panel = null!;
    [Child("Panel_Result/Title")] private Label title = null!;
    [Child("Panel_Result/Content")] private Label text = null!;
    [Child("Panel_Result/Picture")] private Picture picture = null!;
    [Child("Panel_Result/btnApply")] private SceneObject yes = null!;
    [Child("Panel_Result/btnCancel")] private SceneObject no = null!;

    private SceneObject? content;

    /// <summary>Empty texts take no room, and without a picture the texts have all of it.</summary>
    public static ItemDialog Open(string title, string text1, string text2, Art? picture)
    {
        var dialog = Library.Template("Tips/ItemDialog").Copy().Get<ItemDialog>()!;
        dialog.title.Text = title;
        dialog.text.Text = $"{text1}\n{text2}".Trim('\n');
        dialog.picture.Art = picture;
        dialog.picture.Object.Visible = picture != null;
        if (picture == null)
            (dialog.text.Object.At, dialog.text.Object.Size) = (new(0, 44), new(760, 300));
        return dialog;
    }

    /// <summary>Shows a template on the panel too, if one is named.</summary>
    /// <param name="template">Its name.</param>
    /// <param name="states">How it moves; none for its own way.</param>
    /// <param name="showsButtons">Its "btnApply" and "btnCancel" answer instead of those of the dialog.</param>
    public ItemDialog With(string template, AnimatorState[]? states, bool showsButtons)
    {
        if (template == "")
            return this;
        content = Library.Template(template).Copy(panel);
        if (states != null)
            (content.Get<Animator>() ?? content.Add<Animator>(animator => animator.States = states)).States = states;
        yes.Visible = no.Visible = !showsButtons;
        return this;
    }

    /// <summary>Says that the coins are not enough; nothing follows.</summary>
    public void Refuse() => Tell("too-dear", null);

    /// <summary>Says that the item is open now, or was before.</summary>
    public void Announce(bool wasOpen, Action then) => Tell(wasOpen ? "was-open" : "opened", then);

    public void Ask(Action ifYes)
    {
        Say("ask");
        AnswerWith(yes, ifYes);
        AnswerWith(no, null);
    }

    /// <summary>Whichever button closes it, the same follows.</summary>
    private void Tell(string line, Action? then)
    {
        Say(line);
        no.Visible = false;
        yes.At = yes.At with { X = 0 };
        AnswerWith(yes, then);
        AnswerWith(no, then);
    }

    private void Say(string line) => voice.PlayOnce(Library.Clip($"voice/ItemDialog/{line}"));

    private void AnswerWith(SceneObject standard, Action? answer)
    {
        foreach (var button in new[] { standard, content?.FindDeep(standard.Name) })
            button?.Get<Button>()?.Clicked.Add(() =>
            {
                Object.Visible = false;
                Object.Remove();
                answer?.Invoke();
            });
    }
}
