using static Zuzu.WebAddress;

namespace Zuzu;

/// <content>The web pages of the race.</content>
public sealed partial class LC_RaceHall
{
    private const int StageOfRace = 100;

    /// <summary>The page that explains the season; whatever is shared leads to it.</summary>
    public static string Introduction => Http.Page("/activity/divazav-introduce");

    public string url_train => Http.Page("/activity/divazav-training-desc");
    public string url_race => Introduction;
    public string url_raceRegister => Http.Page("/activity/pre-sign-up");
    public string url_raceRegister2 => Http.Page("/activity/pre-sign-up2");

    /// <summary>The address of a page of the race for this child. It holds the secret id, so it is never shared.</summary>
    public static string AddressOf(string page) => With(page, ("app", 1), UserId, Market);

    public void OpenUrl_Train()
    {
        CountVisit("robo_pk_0");
        OpenPage(url_train, FetchChild);
    }

    public void OpenUrl_Race()
    {
        CountVisit("robo_pk_1");
        OpenPage(url_race, FetchChild);
    }

    public void OpenUrl_Race1Register() => OpenPage(url_raceRegister, () => GetDivazavRaceData());

    public void OpenUrl_Race1RegisterChannel3() => OpenPage(url_raceRegister2, () => GetDivazavRaceData());

    /// <summary>Until the camp begins, the page that tells of the race also signs up for it.</summary>
    public void OpenUrl_RaceUrl()
    {
        if (Race.raceTimeLine < RaceTimeLine.Special)
            OpenUrl_Race1RegisterChannel3();
        else
            OpenUrl_Race();
    }

    public void OpenUrl_RaceUrlItem() => OpenUrl_RaceUrl();

    public void OnClick_OpenRaceInfo() => OpenUrl_Race();

    public void OpenUrl_PostInfo()
    {
        LC_RacePostInfo.OpenPage(Race.UserInfoID == -1 ? [] : [("id", Race.UserInfoID)]);
        WebviewUI.Instance.OnClose += () => GetDivazavRaceData();
    }

    private static void FetchChild() => LC_GameHall.Inst?.GetUserInfo(null);

    /// <summary>A page that has changed something says so by naming a course: it is given the one that the child has.</summary>
    private static void OpenPage(string page, Action changed)
    {
        var view = PKGameViewUI.Instance;
        view.OpenWebview(With(AddressOf(page), ("LessonId", Global.userInfo.CurrentClassId)), StageOfRace);
        view.OnClose += changed;
    }

    private static void CountVisit(string page)
    {
        ToolKit.UM_Event(page);
        if (PreferencesFactory.IsFlagSet(page))
            return;
        PreferencesFactory.SetFlag(page);
        ToolKit.UM_Event(page + "_u");
    }
}
