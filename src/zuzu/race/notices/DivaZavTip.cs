using Stage;

namespace Zuzu;

/// <summary>The race's pop-up over the home page. When it goes, however that comes about, the next notice may come.</summary>
public sealed class DivaZavTip : Component
{
    [Child("Text_content")] private Label _content = null!;
    [Child("Button/Text")] private Label _btntext = null!;
    [Child("audio")] private SoundSource _audioSource = null!;

    public string id = "0";

    /// <summary>Makes the pop-up of a record of the home page's reply.</summary>
    public static void Make(JsonData popup, SceneObject? parent)
    {
        var look = popup.Text("popup_type") switch { "0" => "1", "2" => "2", "3" => "3", "4" => "4", _ => "" };
        Library.Template("robogame/DiVaZavTip" + look).Copy(parent).Get<DivaZavTip>()!.InitUI(popup);
    }

    public void InitUI(JsonData jsonData)
    {
        (_btntext.Text, _content.Text, id) = (jsonData.Text("btn_str"), jsonData.Text("popup_body"), jsonData.Text("id"));
        if (jsonData.Text("popup_voice") is not ("" or "/") and var voice)
            ABManager.Instance.LoadHttpAudioClip(Http.PicPrefix, voice, clip =>
            {
                if (clip != null && !Removed)
                    _audioSource.PlayOnce(clip);
            });
    }

    public void CloseDivaZavTip()
    {
        Object.Remove();
        Count("c");
    }

    public void OnGoToGame()
    {
        ToolKit.GoTo("LC_Hall");
        Count("g");
    }

    protected override void OnRemoved() => HomeNotice.End(HomeNotice.Race);

    private void Count(string choice) =>
        ToolKit.UM_Event(Object.Name == "DivaZavTip(Clone)" ? $"robotip_{choice}{id}" : $"robotip0_{choice}");
}
