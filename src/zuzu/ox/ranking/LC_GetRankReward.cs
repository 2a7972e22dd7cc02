using Stage;

namespace Zuzu;

/// <summary>Hands over the Ox that a place of a past day has won. Each award has a pop-up of its own.</summary>
public sealed class LC_GetRankReward : SingleFrameworkWithTemplate<LC_GetRankReward>
{
    private const double GrowsIn = 0.3, StaysFor = 0.4;

    [Child("Shade")] private SceneObject getRankReward = null!;
    [Child("Shade/Paper")] private SceneObject rankRewardPanel = null!;
    [Child("Shade/Paper/Words")] private Label rankRewardTitle = null!;
    [Child("Shade/Paper/Icon")] private SceneObject rankRewardIcon = null!;
    [Child("Shade/Paper/btn_Ok")] private Picture btn_rankRewardOk = null!;

    /// <summary>One for each place.</summary>
    public List<Clip> audioClips = [];

    public override void Init() => btn_rankRewardOk.Object.OnPress(OnClickRankRewardOk);

    /// <param name="rank">1 to 3.</param>
    public void OpenGetRankReward(int rank)
    {
        getRankReward.Visible = true;
        rankRewardTitle.Text = $"你获得第<color=#097AFD>{rank}</color>名";
        rankRewardPanel.GrowTo(1, GrowsIn).OwnedBy(this);
        this.Say(audioClips[rank - 1]);
    }

    public void OnClickRankRewardOk()
    {
        if (!btn_rankRewardOk.TakesHits)
            return;
        btn_rankRewardOk.TakesHits = false;
        LC_TopAmountBar.Instance.AddCattleEffect(rankRewardIcon.ScreenAt);
        this.Later(StaysFor, () =>
        {
            LC_CattleTaskDate.Current.Cattle.AddAmount(1);
            LC_TopAmountBar.Instance.RefreshUI();
            rankRewardPanel.ScaleTo(0, GrowsIn).OwnedBy(this).Then(Leave);
        });
    }

    private void Leave()
    {
        getRankReward.Visible = false;
        LC_ActivityDataMgr.ThankForFriendsOrExplain(Object.Parent);
        Object.Remove();
    }
}
