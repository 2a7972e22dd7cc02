namespace Zuzu;

/// <content>The way that the user has taken through the pages.</content>
public static partial class Global
{
    private const string PagePath = "页面路径";

    /// <summary>The pages from the first to the one that is shown.</summary>
    public static List<string> PagerNamesList = [];

    /// <summary>The page to return to: one that closes begins it again.</summary>
    public static string LastPage = "";

    /// <summary>Notes that a page was opened, or returned to: then all that were opened from it are left.</summary>
    public static void BeginPager(string pagerName)
    {
        if (PagerNamesList.Count > 0)
            LeavePage(pagerName);
        var known = PagerNamesList.LastIndexOf(pagerName);
        if (known < 0)
            PagerNamesList.Add(pagerName);
        else
            PagerNamesList.RemoveRange(known + 1, PagerNamesList.Count - known - 1);
        ZuzuApp.Settings.Analytics?.BeginPage(pagerName);
        DataManager.Instance.SaveAnswersError("0", PagePath, pagerName, AnswersType.startToPage);
        U.Log("开启>>>>" + pagerName);
    }

    private static void LeavePage(string next)
    {
        var isBack = LastPage == next;
        LastPage = PagerNamesList[^1];
        ZuzuApp.Settings.Analytics?.EndPage(LastPage);
        DataManager.Instance.SaveAnswersError("0", PagePath, LastPage, AnswersType.endToPage);
        for (var i = PagerNamesList.Count - 1; i >= 0; i--)
            if (PagerNamesList[i] == next)
            {
                if (PagerNamesList.Count >= 2)
                    LastPage = PagerNamesList[^2];
                break;
            }
            else if (isBack)
                PagerNamesList.RemoveAt(i);
    }
}
