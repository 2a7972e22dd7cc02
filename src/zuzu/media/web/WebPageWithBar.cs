using Stage;

namespace Zuzu;

/// <summary>A web page in portrait that stays hidden behind a loading bar until it is whole.</summary>
public abstract class WebPageWithBar<T> : WebPage<T> where T : WebPageWithBar<T>
{
    private const double SlowFill = 20;

    [Child("Loading/Bar/Fill")] protected Picture fillimage = null!;

    private Motion? filling;

    /// <summary>The cover stays over the bar until the page has finished.</summary>
    protected virtual bool WaitsUntilFinished => false;

    public override void OnPageStarted(WebView view, string url)
    {
        if (!WaitsUntilFinished)
            EndWait();
        SendMsg2Web();
        Fill(SlowFill);
    }

    public override void OnPageFinished(WebView view, int statusCode, string url)
    {
        EndWait();
        Fill(RevealAfter);
        RevealSoon();
    }

    /// <summary>Turns the screen and loads the address as it is.</summary>
    protected void Open(string address, string? initfuc, Action<WebMessage>? received)
    {
        Global.SetRequestedPortrait();
        Attach(initfuc, received).Load(address);
        StartWait();
        fillimage.Amount = 0;
    }

    private void Fill(double seconds)
    {
        filling?.Kill();
        filling = fillimage.FillTo(1, seconds).OwnedBy(this);
    }
}
