using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open the offer of the teacher's contact in both of its ways.</summary>
public sealed class OfferSamples : Component
{
    public void Asked() => OpenWeChatUI.Instance.ShowUI();

    public void Unasked() => OpenWeChatUI.Instance.AutoShowUI();
}
