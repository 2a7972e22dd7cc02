using Stage;

namespace Zuzu;

/// <content>The way to the gifts, and the hint that one can be had.</content>
public sealed partial class OnePartsPager
{
    private const int GiftLine = 3;
    private const float WiggleFrom = -7, WiggleSeconds = 4, ShareHintAfterGifts = 5.5f;

    private string GiftHintGiven => $"k{Global.userInfo.CurrentClassId}.N{select_world.number}.IsEx";

    private void OpenExchange()
    {
        audioSource.Mute = true;
        LessonPage.ShowGifts();
        ExChangeUI.Instance.closecall = () => audioSource.Mute = false;
    }

    private void HintAtGifts(List<JsonData>? affordable)
    {
        if (this.Live() == null || affordable?.Exists(static gift => gift.Text("is_exchange") == "1") != true)
            return;
        PreferencesFactory.SetInt(GiftHintGiven, 1);
        var wiggle = Btn_Exchange.Get<StoredMotion>()!;
        Btn_Exchange.Object.Turn = WiggleFrom;
        wiggle.Play();
        Engine.Motions.Call(WiggleSeconds, () =>
        {
            wiggle.Stop();
            Btn_Exchange.Object.Turn = 0;
        }).OwnedBy(this);
        PlayAudio(GiftLine);
        GuideShare(ShareHintAfterGifts);
    }
}
