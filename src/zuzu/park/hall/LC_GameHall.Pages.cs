using System.Numerics;

namespace Zuzu;

/// <content>The pages that the hall opens beside and over itself.</content>
public sealed partial class LC_GameHall
{
    private const int RankingPlaceUnderGuide = 2;

    private static Vector2 RankingAt => new(Global.isFullScene ? -850 : -730, -69);

    public void ShowInvite() => ShowUI2Top<LC_Invite>();

    private static void Btn_OpenTask_onClick() => LC_DailyTasks.Instance.SwitchActive();

    private void EditProfile() => ShowUI2Top<LC_ChangeName>().InitSetting();

    private void MakeRanking()
    {
        LC_Players.simpleShow(Object);
        LC_Players.Instance.Object.At = RankingAt;
        HideRanking();
    }

    private void ShowRanking()
    {
        var ranking = LC_Players.Instance;
        var last = Object.Children.Count - 1;
        ranking.Object.SiblingIndex = NeedGuide ? Math.Min(RankingPlaceUnderGuide, last) : last;
        ranking.Show();
    }

    private static void HideRanking() => LC_Players.Inst?.Hide();
}
