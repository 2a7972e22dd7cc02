using Stage;

namespace Zuzu;

/// <summary>Shows through which channel the app was given out, where the server says so.</summary>
public sealed class ChannelIcon : Component
{
    [Child("Image/RawImage")] private Picture logo = null!;
    [Child("Text")] private Label label = null!;

    protected override void OnFirstFrame()
    {
        if (HomeCourseDataManger.Instance.Robo_Data?.Get("market_cfg_info") is not { } channel)
        {
            Object.Visible = false;
            return;
        }
        var name = label.Text = channel.Text("name");
        label.Object.Visible = true;
        if (name == "")
            return;
        if (channel.Get("image_logo") is { } path)
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, path.ToString(), ShowLogo, Object);
        if (MainPageUI.isSimpleShow())
            MainPageUI.Inst!.ScaleTeacherSigns(0);
    }

    private void ShowLogo(Art? picture)
    {
        logo.Art = picture;
        logo.Object.Visible = true;
    }
}
