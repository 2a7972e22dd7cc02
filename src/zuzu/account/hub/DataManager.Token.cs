using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The bearer token of the learning API.</content>
public partial class DataManager
{
    private static readonly TimeSpan TokenLife = TimeSpan.FromDays(18);

    private Routine? renewal;

    /// <summary>Renews the token: always for type 0, else only when there is none or it is old.</summary>
    /// <param name="over">Called once the server has answered; the page is covered while somebody waits for that.</param>
    public void GetParkourToken(int type, Action? over = null)
    {
        if (type == 0 || Global.userInfo.ParkourToken == "" || TokenAge > TokenLife)
            Run(Renew(over));
    }

    /// <summary>Renews a refused token. Requests that are refused together wait for the same renewal.</summary>
    internal Routine RenewToken() => renewal = renewal is { Running: true } ? renewal : Engine.Start(Renew(null), this);

    private static TimeSpan TokenAge =>
        NetTimeManager.Instance.NetNowTime - ToolKit.ConvertStringToDateTime(ZuzuApp.Preferences.Text("parkourtokendate", "0"));

    private static IEnumerator<Wait> Renew(Action? over) =>
        ToolKit.PostHttp(Http.patkour_token, new() { ["key"] = Global.apikey }, ToolKit.AboutThisChild(request =>
        {
            if (request.Status != 200 || request.Json?.Get("code") is not { IsNumber: true })
                return;

            if (request.Succeeded && request.Data?.Text("token") is { Length: > 0 } token)
            {
                Global.userInfo.ParkourToken = token;
                ZuzuApp.Preferences.Set("parkourtokendate", NetTimeManager.Instance.UnixNow.ToString(CultureInfo.InvariantCulture));
            }
            over?.Invoke();
        }), showTip: over != null);
}
