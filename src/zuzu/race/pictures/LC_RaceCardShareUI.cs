using Stage;

namespace Zuzu;

/// <summary>The entry card as a picture that is large enough to print.</summary>
public sealed class LC_RaceCardShareUI : SharePicture<LC_RaceCardShareUI>
{
    [Child("bg")] private EntryCard card = null!;
    [Child("bg/Mask/avatar")] private Picture avatar = null!;

    private bool isInit;

    protected override string FileName => $"Share_{Global.userInfo.UID}-RaceCard.jpg";
    protected override bool IsReady => isInit;
    protected override bool KeepsFile => true;

    /// <summary>Fills the card and, once the entrant's picture has come, tells the path of the file.</summary>
    public void CardShare(Action<string> call)
    {
        isInit = true;
        card.Fill();
        RacePicture.Load(LC_RaceDataMgr.Instance.Race_Avatar, Object, face =>
        {
            (avatar.Art, avatar.Object.Visible) = (face, face != null);
            Engine.Start(OutputRt(call), this);
        });
    }

    public IEnumerator<Wait> OutputRt(Action<string> call) => Render(call, static () => U.Log("StartGetImage:  "));
}
