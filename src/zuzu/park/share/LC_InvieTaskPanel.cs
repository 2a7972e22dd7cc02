using Stage;

namespace Zuzu;

/// <summary>Names the friends who have followed the child's invitation, and pays an ox for each.</summary>
public sealed class LC_InvieTaskPanel : SingleFrameworkWithTemplate<LC_InvieTaskPanel>
{
    private const double GrowsIn = 0.3, StaysFor = 0.4;

    /// <summary>With more friends than that, the last place shows dots.</summary>
    private const int MostNamed = 6;

    [Child("Paper")] private SceneObject paper = null!;
    [Child("Paper/userNames")] private Label[] userNames = [];
    [Child("Paper/txt_rankIndex")] private Label txt_rankIndex = null!;
    [Child("Paper/txt_rankReward")] private Label txt_rankReward = null!;
    [Child("Paper/rankRewardIcon")] private SceneObject rankRewardIcon = null!;
    [Child("Paper/btn_Ok")] private Picture btn_Ok = null!;

    private static LC_CattleTaskDate? Festival => LC_PersistentData.Instance.CattleTaskDateMgr;
    private static string[] Friends => Festival?.InviteUserList ?? [];

    public override void Init() => btn_Ok.Object.OnPress(CloseUI);

    public void Open()
    {
        var friends = Friends;
        paper.GrowTo(1, GrowsIn).OwnedBy(this);
        txt_rankIndex.Text = $"成功邀请{friends.Length}位好友加入酷跑游戏";
        txt_rankReward.Text = $"获得          x{friends.Length}";
        foreach (var (index, label) in userNames.Take(friends.Length).Index())
        {
            label.Object.Visible = true;
            label.Text = index < MostNamed - 1 || friends.Length <= MostNamed ? Label.Literal(friends[index]) : "......";
        }
    }

    public void CloseUI()
    {
        if (!btn_Ok.TakesHits)
            return;
        btn_Ok.TakesHits = false;
        LC_TopAmountBar.Instance.AddCattleEffect(rankRewardIcon.ScreenAt, isBomb: false, null);
        this.Later(StaysFor, () => paper.ScaleTo(0, GrowsIn).OwnedBy(this).Then(Pay));
    }

    private void Pay()
    {
        Festival?.Cattle.AddAmount(Friends.Length);
        Festival?.InviteUserList = null;
        LC_TopAmountBar.Inst?.RefreshUI();
        Object.Remove();
    }
}
