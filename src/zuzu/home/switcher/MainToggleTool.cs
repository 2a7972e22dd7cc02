using Stage;

namespace Zuzu;

/// <summary>An entry of a list of which one is chosen; the chosen one has a look of its own.</summary>
public sealed class MainToggleTool : Component
{
    /// <summary>The caption of the chosen look; what it stands in is that look.</summary>
    [Stored(Required = true)]
    public Label? Label_S { get; set; }

    [Stored(Required = true)]
    public Label? Label_D { get; set; }

    /// <summary>The server's path of the picture, which is fetched when the entry is first seen.</summary>
    public string Cover = "";

    [Child("Cover/RawImage")] private Picture RawImage = null!;

    /// <param name="text">The caption.</param>
    /// <param name="call">Runs when the entry is chosen, but not when it is already.</param>
    public void SetLabel(string text, Action call)
    {
        Label_S!.Text = Label_D!.Text = text;
        var toggle = Get<Toggle>()!;
        toggle.Changed.Set(isOn =>
        {
            if (isOn && Label_S.Object.Parent!.Visible)
                return;
            Show(isOn);
            if (isOn)
                call();
        });
        if (Global.userInfo.FirstStudyStage != "" || !MainManager.Instance.isUpdateOver)
            Show(toggle.IsOn);
    }

    protected override void OnCreated() => ABManager.Instance.LoadHttpImage(Http.PicPrefix, Cover, picture => RawImage.Art = picture, Object);

    private void Show(bool isChosen)
    {
        Label_S!.Object.Parent!.Visible = isChosen;
        Label_D!.Object.Visible = !isChosen;
    }
}
