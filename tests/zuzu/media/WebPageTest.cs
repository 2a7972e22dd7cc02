using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>A test in which web pages open and close.</summary>
public abstract class WebPageTest : SampleChildTest
{
    protected const string Cover = "ShowTip/ShowTipPager/ShowTipPage/waitObject";
    protected const string Trouble = "页面打不开，请稍后再试";

    protected static HeadlessDisplay Display => (HeadlessDisplay)ZuzuApp.Settings.Display;

    protected bool IsPortrait => Visit.App.Engine.Screen.Portrait;

    protected WebView? View => Scenes.First<WebView>();

    protected void AssertNothingIsLeft() => Assert.Equal((null, false, false), (View, Sees(Cover), IsPortrait));

    protected void OpenGallery()
    {
        Open("gallery/WebPages");
        Global.isStudying = false; // or no cover would be shown
    }

    /// <summary>Comes home as a sample child, with no notice in the way.</summary>
    protected void BeAtHomeAs(string phone)
    {
        EnterAs(phone);
        WaitFor(() => NoticesAreOver);
    }
}
