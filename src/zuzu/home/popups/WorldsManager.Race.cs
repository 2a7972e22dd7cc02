namespace Zuzu;

/// <content>The one notice that is served here: the race's pop-up.</content>
public sealed partial class WorldsManager
{
    /// <summary>The ids of the pop-ups that the child has seen, each between commas.</summary>
    private const string SeenPopups = "divazavtipid2";

    public bool BeginTipMessage(BaseMessage message)
    {
        if (((MainPageTipBeginMessage)message).TipName != HomeNotice.Race || !MainManager.Instance.isUpdateOver)
            return true;
        var seen = PreferencesFactory.GetString(SeenPopups, ",");
        if (HomeCourseDataManger.Instance.Robo_Data is { } race && DuePopup(race, seen) is { } popup)
        {
            DivaZavTip.Make(popup, Object);
            PreferencesFactory.SetString(SeenPopups, $"{seen}{popup.Text("id")},");
        }
        else
            HomeNotice.End(HomeNotice.Race);
        return true;
    }

    /// <summary>The sign-up comes first, then a race day, then what is meant for children that are as far as this one.</summary>
    private static JsonData? DuePopup(JsonData race, string seen)
    {
        var now = NetTimeManager.Instance.NetNowTime;
        var due = (race.Get("popups")?.Items ?? [])
            .Where(popup => now > popup.Time("popup_start_datetime") && now < popup.Time("popup_end_datetime"))
            .Where(popup => !seen.Contains($",{popup.Text("id")},"))
            .ToLookup(static popup => popup.Text("popup_type"));
        return due["0"].LastOrDefault() ?? due["2"].LastOrDefault()
            ?? due["1"].Where(popup => popup.Text("user_state") == race.Text("user_state"))
                .MaxBy(static popup => popup.Int("order_index"));
    }
}
