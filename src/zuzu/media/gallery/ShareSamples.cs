using Stage;

namespace Zuzu;

/// <summary>Lets the gallery try what <see cref="ShareManager"/> tells the user.</summary>
public sealed class ShareSamples : Component
{
    public void ShareText() => ThirdPartyTool.Instance.ShareTextContent(ShareTarget.Chat, new("和Zuzu一起学数学"), null);

    public void FailToShare() => Global.shareService.TellOfShare(ShareTarget.Chat, worked: false);

    public void FailToGetProfile() => Global.shareService.TellOfUser(null);

    public void OpenMiniProgram() => ShareManager.Instance.openMiniProgram("test", "index", 0);
}
