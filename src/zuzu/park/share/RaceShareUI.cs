using Stage;

namespace Zuzu;

/// <summary>The two posters of the race, an invitation and a result. They go straight to all friends.</summary>
public sealed class RaceShareUI : SharePicture<RaceShareUI>
{
    private const float SecondsBetweenShares = 2;

    [Child("Image_0")] private SceneObject invitation = null!;
    [Child("Image_1")] private SceneObject result = null!;
    [Child("Image_1/Image_Mask/RawImage_Icon1")] private Picture avatar = null!;

    /// <summary>Below 0 the next share is taken.</summary>
    public float timer { get; private set; }

    protected override string FileName => "Share_Race.jpg";

    /// <param name="icon">An invitation shows no face.</param>
    public void ShareRace(string username, string icon, string url)
    {
        Fill(invitation, username + "  邀请你一起参加比赛", url);
        Draw();
    }

    /// <summary>A face that cannot be had leaves the poster with the usual one.</summary>
    /// <param name="username">The line names the child, if it is to be named.</param>
    /// <param name="dec">The line; a web page writes "[百分比]" for a per cent sign.</param>
    public void ShareRaceResults(string username, string icon, string url, string dec)
    {
        Fill(result, dec.Replace("[百分比]", "%"), url);
        avatar.Art = LC_HeadIconManager.Instance.GetAIIcon(int.TryParse(icon, out _) ? icon : "");
        if (!icon.StartsWith('/'))
        {
            Draw();
            return;
        }
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, icon, photo =>
        {
            avatar.Art = photo ?? avatar.Art;
            Draw();
        }, Object, failed: Draw);
    }

    protected override void OnFrame() => timer -= (float)Clock.Step;

    private void Fill(SceneObject poster, string words, string url)
    {
        (invitation.Visible, result.Visible) = (poster == invitation, poster == result);
        poster.Find<Picture>("RawImage_Icon2")!.Art = QrCodeTool.CreatQr(url, 256, 256);
        poster.Find<Label>("Text")!.Text = Label.Literal(words);
    }

    private void Draw() => Engine.Start(Render(Share), this);

    private void Share(string path)
    {
        if (timer >= 0 || path == "")
            return;
        timer = SecondsBetweenShares;
        ToolKit.UM_Event("fenxiangrace");
        ThirdPartyTool.Instance.ShareImg2Wx(path, ShareTarget.Moments, null);
    }
}
