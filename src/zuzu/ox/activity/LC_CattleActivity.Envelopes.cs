using System.Globalization;
using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The envelopes of a run: one tap opens all red ones, each further tap ten gold ones.</content>
public sealed partial class LC_CattleActivity
{
    private const string aniName_redIdle = "red-idle", aniName_redOpen = "red-open", aniName_redIdleOpen = "red-idle-open";
    private const string aniName_yellowIdle = "yellow-idle", aniName_yellowOpen = "yelleow-open";
    private const string aniName_yellowIdleOpen = "yellow-idle-open";
    private const double aniTime_Open = 0.6, SecondsToOpenGold = 1.2, GoldStep = 0.5, SecondsToSlide = 1;
    private const int GoldATap = 10, MostCounted = 50;
    private const float BelowScreen = -1400;

    private static readonly Vector2 EnvelopeAt = new(0, -424);

    /// <summary>Where the small envelopes fly from, counted from the middle of the page.</summary>
    private static readonly Vector2 startpos = new(0, 160);

    [Child("Page/Envelopes")] private SceneObject redPacketBg = null!;
    [Child("Page/Envelopes/btn_redPacket")] private Picture btn_redPacket = null!;
    [Child("Page/Envelopes/Stack/Front")] private Puppet redPacketAni1 = null!;
    [Child("Page/Envelopes/Stack/Behind")] private Puppet redPacketAni2 = null!;
    [Child("Page/Envelopes/Counter/Text")] private Label redPacketAmount = null!;
    [Child("Page/Envelopes/Hint")] private SceneObject redPacketTxt = null!;
    [Child("Page/Envelopes/btn_close")] private SceneObject btn_redPacketClose = null!;
    [Child("Page/Envelopes/btn_share")] private SceneObject btn_redPacketShare = null!;
    [Child("")] private SoundSource effects = null!;

    public Clip redPacketClip = null!, goldPacketClip = null!;

    /// <summary>The taps since the panel opened.</summary>
    private int redPacketIndex;

    private int redPacket_cattleEnergyAddStep;

    /// <summary>The school has paid them already. The counters follow once the child has put them away.</summary>
    private bool isRedPaid, isGoldPaid;

    /// <summary>What the top bar is still to count for the last tap.</summary>
    private Motion? counting;

    public bool ShowsEnvelopes => redPacketBg.Visible;

    private static LC_TopAmountBar Bar => LC_TopAmountBar.Instance;

    /// <summary>Plays a clip once, and then another over and over, if one is named.</summary>
    public static void ChangeFigureAnim(Puppet figure, string changeAnimName, string normalAnimName)
    {
        figure.Play(changeAnimName);
        if (normalAnimName != "")
            figure.Queue(normalAnimName, loop: true);
    }

    public void OpenRedPacket()
    {
        redPacket_cattleEnergyAddStep = redPacketDate.goldCount > 0 ? GoldATap : 0;
        redPacketIndex = 0;
        redPacketBg.Visible = true;
        redPacketAni2.Object.Visible = redPacketDate.goldCount > 0;
        PutInFront(redPacketAni1);
        Rest(redPacketAni1, redPacketDate.redCount > 0 ? aniName_redIdle : aniName_yellowIdle);
        Rest(redPacketAni2, aniName_yellowIdle);
        ShowAllOpen(false);
        redPacketAmount.Text = $"{redPacketDate.totleCount}";
        btn_redPacket.TakesHits = true;
    }

    public void OnClickRedPacket()
    {
        var startNum = int.Parse(redPacketAmount.Text, CultureInfo.InvariantCulture);
        if (startNum == 0)
            return;
        var goldTapsBefore = redPacketIndex++ - (redPacketDate.redCount > 0 ? 1 : 0);
        if (goldTapsBefore < 0)
        {
            effects.PlayOnce(redPacketClip);
            PlayRed(startNum, Math.Min(redPacketDate.goldCount, MostCounted));
            return;
        }
        if (goldTapsBefore == 0)
            effects.PlayOnce(goldPacketClip);
        OpenGold(startNum, redPacketDate.goldCount - redPacket_cattleEnergyAddStep * goldTapsBefore);
    }

    /// <param name="surplusAmount">The gold envelopes that follow.</param>
    public void PlayRed(int startNum, int surplusAmount)
    {
        Open(redPacketAni1, aniName_redOpen, aniName_redIdleOpen);
        if (surplusAmount > 0)
            this.Later(aniTime_Open, () => MakeWayForNext(redPacketAni1));
        else
            ShowAllOpen(true);
        Bar.PlayRedPacketEffect(Object.ToScreen(startpos));
        counting = this.Later(aniTime_Open, () => Bar.AddEnergy_TextAni(redPacketDate.redCount));
        redPacketAmount.CountTo(startNum, surplusAmount, aniTime_Open).OwnedBy(this);
    }

    /// <summary>Opens a gold envelope.</summary>
    public void PlayRedPacketAni(Puppet envelope, int surplusAmount)
    {
        Open(envelope, aniName_yellowOpen, aniName_yellowIdleOpen);
        var other = envelope == redPacketAni1 ? redPacketAni2 : redPacketAni1;
        Rest(other, aniName_yellowIdle);
        other.Object.Visible = surplusAmount > 0;
        this.Later(SecondsToOpenGold, surplusAmount > 0 ? () => MakeWayForNext(envelope) : () => ShowAllOpen(true));
    }

    public void PlayAdd_TextAni(int surplusAmount, int addCattleEnergyValue_left) =>
        Bar.AddCattleEnergy_TextAni(surplusAmount > 0 ? redPacket_cattleEnergyAddStep : addCattleEnergyValue_left);

    public void OnClickRedPacketClose()
    {
        if (!ShowsEnvelopes)
            return;
        redPacketBg.Visible = false;
        counting?.Kill();
        PostRedPacketReward();
        Bar.RefreshUI();
    }

    /// <summary>Lets the totals have what was in the envelopes, and has what is not paid yet paid now.</summary>
    public void PostRedPacketReward()
    {
        Festival.CattleEnergy.AddAmount(redPacketDate.goldCount);
        if (!isGoldPaid)
            LC_HttpMgr.Instance.PostAddCattleEnergy(redPacketDate.goldCount);
        if (isRedPaid)
            LC_HttpMgr.AddEnergy(redPacketDate.redCount);
        else
            LC_HttpMgr.Instance.PostAddEnergy(redPacketDate.redCount, null, LC_HttpMgr.RedPacket);
    }

    /// <summary>This share earns no firecracker.</summary>
    public void OnClickRedPacketShare() => Share();

    /// <summary>Has the school pay them before they are opened, or a child whose family closes the app would lose them.</summary>
    private void PayEnvelopes(OXRoleValue value)
    {
        (redPacketDate, isRedPaid, isGoldPaid) = (value, false, false);
        LC_HttpMgr.Instance.PayEnvelopes(value, redIsPaid: () => isRedPaid = true, goldIsPaid: () => isGoldPaid = true);
    }

    private static void Rest(Puppet envelope, string idle) => ChangeFigureAnim(envelope, idle, idle);

    private static void PutInFront(Puppet envelope) => envelope.Object.SiblingIndex = envelope.Object.Parent!.Children.Count - 1;

    private void BindEnvelopes()
    {
        btn_redPacket.Object.OnPress(OnClickRedPacket);
        btn_redPacketClose.OnPress(OnClickRedPacketClose);
        btn_redPacketShare.OnPress(OnClickRedPacketShare);
    }

    /// <param name="left">The gold envelopes that were closed until this tap.</param>
    private void OpenGold(int startNum, int left)
    {
        var surplus = Math.Clamp(left - redPacket_cattleEnergyAddStep, 0, MostCounted);
        PlayRedPacketAni(redPacketAni1, surplus);
        redPacketAmount.CountTo(startNum, surplus, GoldStep).OwnedBy(this);
        this.Later(GoldStep, () => Bar.PlayGoldPacketEffect(Object.ToScreen(startpos)));
        counting = this.Later(2 * GoldStep, () => PlayAdd_TextAni(surplus, left));
    }

    private void Open(Puppet envelope, string opening, string open)
    {
        btn_redPacket.TakesHits = false;
        PutInFront(envelope);
        ChangeFigureAnim(envelope, opening, open);
    }

    /// <summary>The empty envelope slides away, and comes back as the next gold one.</summary>
    private void MakeWayForNext(Puppet envelope) => envelope.Object.MoveYTo(BelowScreen, SecondsToSlide).OwnedBy(this).Then(() =>
    {
        envelope.Object.At = EnvelopeAt;
        Rest(envelope, aniName_yellowIdle);
        btn_redPacket.TakesHits = true;
    });

    private void ShowAllOpen(bool allOpen)
    {
        redPacketTxt.Visible = !allOpen;
        btn_redPacketClose.Visible = btn_redPacketShare.Visible = allOpen;
    }
}
