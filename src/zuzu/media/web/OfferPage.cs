using Stage;

namespace Zuzu;

/// <summary>
/// A web page over the home page that may give the child a course. The home page's notices wait while it is open, and the
/// courses are fetched again if it gave one. Its template uses "web/OfferPage".
/// </summary>
public abstract class OfferPage<T> : WebPageWithBar<T> where T : OfferPage<T>
{
    /// <summary>The way back while the page loads; no part of the page, which lies behind the waiting cover.</summary>
    private SceneObject? leave;

    /// <summary>The page has given the child a course.</summary>
    public bool NeedHomeRefresh { get; protected set; }

    protected virtual bool HoldsNotices => true;

    protected override bool WaitsUntilFinished => true;

    protected override bool HandsOnIncomplete => true;

    protected override Dictionary<string, Action<WebMessage>> Paths => new(UsualPaths)
    {
        ["ShowMyClass"] = message =>
        {
            OnShowMyClass(message.Int("LessonId"));
            HideWebview();
        },
        ["ShowKP"] = _ =>
        {
            HideWebview();
            ToolKit.GoTo("LC_Hall");
        },
    };

    /// <summary>The notices of the home page; none in other scenes.</summary>
    protected static WorldsManager? Notices => WorldsManager.Instance1;

    /// <summary>How the market takes payments: the end of every query.</summary>
    protected static (string, object)[] Payment =>
        Global.market == "华为应用商城" ? [("newhwpay", 1), WebAddress.PageKind] : [WebAddress.PageKind];

    /// <summary>Makes a course the current one, for when the page has gone.</summary>
    public virtual void OnShowMyClass(int LessonId)
    {
        NeedHomeRefresh = true;
        Global.userInfo.CurrentClassId = LessonId;
    }

    /// <summary>Holds the notices up and loads the address.</summary>
    protected void OpenOffer(string address, string? initfuc, Action<WebMessage>? received)
    {
        if (HoldsNotices)
            Notices?.BrakeMessage();
        NeedHomeRefresh = false;
        Open(address, initfuc, received);
        leave ??= Library.Template("web/Leave").Copy();
        leave.Get<Button>()!.Clicked.Set(HideWebview);
    }

    /// <summary>The last step, when the page has gone: the home page goes on, with new courses if there are any.</summary>
    protected abstract void ReturnHome();

    protected static void FetchCourses(Action arrived) =>
        HomeCourseDataManger.Instance1?.get_home_course_show(arrived, isclear: true);

    protected static void RedrawHome() => Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack("RefreshUi_Mainpage"));

    protected override void Reveal()
    {
        base.Reveal();
        DropLeave();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        DropLeave();
    }

    protected override void TellOfClose() => TellOfCloseSoon();

    protected override void OnRemoved()
    {
        base.OnRemoved();
        ReturnHome();
    }

    private void DropLeave()
    {
        leave.Live()?.Remove();
        leave = null;
    }
}
