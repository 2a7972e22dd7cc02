using Stage;

namespace Zuzu;

/// <summary>The energy for sharing a lesson's report, which is given once.</summary>
internal static class ReportReward
{
    public const int Energy = 10;

    /// <summary>Asks the school for it after a share. What it refuses can be asked for again.</summary>
    /// <param name="page">The request ends with it.</param>
    /// <param name="given">Runs once the lesson has it.</param>
    public static void Claim(CustomWorld lesson, Component page, Action? given = null)
    {
        if (lesson.ReportShare)
            return;
        Engine.Current.Start(ToolKit.PostHttp(Http.pindle_energy_new, Form(lesson), reply =>
        {
            if (reply is { Succeeded: true, Code: "200" })
            {
                lesson.ReportShare = true;
                given?.Invoke();
                ShowTip.Instance.ShareBackNum(reply.Data?.Int("new_energy") ?? 0);
            }
            PreferencesFactory.Save();
        }, showTip: true), page);
    }

    /// <summary>Here the price ids of the second grade and of preschool are each other's.</summary>
    private static Dictionary<string, object> Form(CustomWorld lesson)
    {
        var form = new Dictionary<string, object>
        {
            ["user_id"] = Global.userInfo.UID,
            ["chapter"] = $"{lesson.number}",
            ["amount"] = Energy,
        };
        int? price = Global.userInfo.StudyStage switch
        {
            "一年级" => PriceId.FirstGrade,
            "二年级" => PriceId.Preschool,
            "幼升小" => PriceId.SecondGrade,
            _ => null,
        };
        if (price != null)
            form["price_id"] = price;
        return form;
    }
}
