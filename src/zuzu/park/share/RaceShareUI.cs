using Stage;

namespace Zuzu;

/// <summary>The two posters of the race, an invitation and a result. They go straight to all friends.</summary>
public sealed class RaceShareUI : MomentsPoster<RaceShareUI>
{
    private const int Invitation = 0, Result = 1;

    [Child("Image_1/Image_Mask/RawImage_Icon1")] private Picture avatar = null!;

    protected override string FileName => "Share_Race.jpg";

    /// <param name="icon">An invitation shows no face.</param>
    public void ShareRace(string username, string icon, string url)
    {
        Fill(Invitation, username + "  邀请你一起参加比赛", url);
        Draw();
    }

    /// <summary>A face that cannot be had leaves the poster with the usual one.</summary>
    /// <param name="username">The line names the child, if it is to be named.</param>
    /// <param name="dec">The line; a web page writes "[百分比]" for a per cent sign.</param>
    public void ShareRaceResults(string username, string icon, string url, string dec)
    {
        Fill(Result, dec.Replace("[百分比]", "%"), url);
        avatar.Art = LC_HeadIconManager.Instance.GetOwnIcon(int.TryParse(icon, out _) ? icon : "");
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

    protected override void OnShare() => ToolKit.UM_Event("fenxiangrace");

    private void Fill(int poster, string words, string url) => Choose(poster, url).Find<Label>("Text")!.Text = Label.Literal(words);

    private void Draw() => DrawAndShare(ShareTarget.Moments);
}
