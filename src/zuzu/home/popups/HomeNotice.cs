namespace Zuzu;

/// <summary>The notices of the home page by name. What begins or ends one tells so on the bus.</summary>
internal static class HomeNotice
{
    public const string Agreement = "隐私政策", Grade = "阶段选择", Doors = "新手引导", NewCourse = "课程已兑换", Privilege = "Vip特权";

    /// <summary>What the page is for, and where a child without a course begins.</summary>
    public const string Page = "课程引导", Trial = "引导体验章节";

    public const string Plan = "AI课激活提醒", Reward = "完课奖励提醒弹窗", Contest = "口算周赛", Race = "口算比赛", Flower = "小红花奖励";
    public const string Praise = "优秀小老师", WayIn = "快速开启", NextLesson = "首页引导";

    /// <summary>There is nothing to tell under these any more; scripts may still wait for their turn.</summary>
    public const string LevelReward = "升级奖励提醒弹窗", Offer = "1元上新特惠提醒", Coupon = "优惠券专享";

    public static void Begin(string name) => Nimbo_Messager.Instance.TriggerMessage(new MainPageTipBeginMessage(name, isLoop: true));

    /// <summary>Lets the next one come. While the scene goes there may be nobody left to tell.</summary>
    public static void End(string name) => Nimbo_Messager.Instance1?.TriggerMessage(new MainPageTipEndMessage(name));
}
