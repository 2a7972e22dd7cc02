namespace Zuzu;

/// <summary>Puts the addresses of web pages together.</summary>
public static class WebAddress
{
    /// <summary>How pages know this app.</summary>
    public const string AppCode = "lirt";

    /// <summary>What a page is told of whoever asks.</summary>
    public static (string, object) UserId => ("user_id", Global.userInfo.UID);
    public static (string, object) Version => ("version", Global.version);
    public static (string, object) App => ("app", AppCode);
    public static (string, object) Market => ("market", Global.market);
    public static (string, object) Book => ("book_id", DataManager.Instance.GetAppStage());

    /// <summary>One market has pages of its own kind.</summary>
    public static (string, object) PageKind => ("h5type", Global.market == "华为应用商城" ? 2 : 1);

    /// <summary>Moves an address between the host of the pages and its twin for tests, to the one that this build uses.</summary>
    public static string OnOwnHost(string address)
    {
        var (real, test) = (ZuzuApp.Settings.PageHostPrefix, ZuzuApp.Settings.TestPageHostPrefix);
        return TestManager.Instance.serType == SerType.正式 ? address.Replace(test, real) : address.Replace(real, test);
    }

    /// <summary>Adds the parameters that the address does not have yet.</summary>
    public static string With(string address, params IEnumerable<(string Name, object Value)> parameters)
    {
        var builder = new HttpGetMode(address);
        foreach (var (name, value) in parameters)
            builder.addParam(name, value);
        return builder.Url;
    }
}
