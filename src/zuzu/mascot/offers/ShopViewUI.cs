using Stage;

namespace Zuzu;

/// <summary>The web pages on which a course is had. Whoever listens to its close lets the home page's notices go on.</summary>
public sealed class ShopViewUI : OfferPage<ShopViewUI>
{
    /// <summary>Kinds of page; every other number means that of a course.</summary>
    public const int ParkCourse = 9, Upgrade = 10;

    public int backtype { get; private set; }

    /// <param name="id">The product, or the order that is upgraded.</param>
    /// <param name="type">The kind of page.</param>
    public void OpenWebviewWithRectobj(int id, string? initfuc = null, Action<WebMessage>? received = null, int type = 0)
    {
        backtype = type;
        var path = type switch { Upgrade => "upgrade-order", ParkCourse => "pk-buy", _ => "course-buy" };
        OpenOffer(WebAddress.With(Http.Page($"/activity/{path}"),
        [
            WebAddress.UserId, WebAddress.Version, WebAddress.App, WebAddress.Market,
            (type == Upgrade ? "new_zuzu_vip_id" : "id", id), WebAddress.Book, .. Payment,
        ]), initfuc, received);
    }

    public override void OnShowMyClass(int LessonId)
    {
        base.OnShowMyClass(LessonId);
        MainPageUI.Inst?.TurnClassTabOn();
    }

    protected override void ReturnHome()
    {
        var callerGoesOn = HasCloseHandlers;
        if (!NeedHomeRefresh)
        {
            Resume("");
            return;
        }
        if (backtype == ParkCourse && MainPageUI.isSimpleShow())
            MainPageUI.Inst!.isfastopenpkshop = true;
        FetchCourses(() =>
        {
            Resume(HomeNotice.NewCourse);
            RedrawHome();
        });

        void Resume(string notice)
        {
            if (callerGoesOn)
                Notices?.brakeMessage = false;
            else
                Notices?.ResetMessage(notice);
        }
    }
}
