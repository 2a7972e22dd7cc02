using Zuzu;

namespace Start;

/// <summary>
/// Lets the environment point the app at servers elsewhere: ZUZU_SERVERS holds their addresses (accounts, API, content, web pages, with
/// blanks between), ZUZU_API_KEY and ZUZU_DELETION_SALT what they share with the app.
/// </summary>
internal static class OtherServers
{
    /// <summary>Null when nothing is said: then the program has a school of its own.</summary>
    public static AppSettings? Settings(string dataFolder, Func<DateTimeOffset> now)
    {
        if (Environment.GetEnvironmentVariable("ZUZU_SERVERS") is not { Length: > 0 } addresses)
            return null;
        if (addresses.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var account, var api, var content, var pages])
            throw new InvalidDataException("ZUZU_SERVERS needs four addresses: accounts, API, content, web pages");
        return Built.Find().SettingsFor(new(account, api, content, pages), dataFolder, now) with
        {
            ApiKey = Environment.GetEnvironmentVariable("ZUZU_API_KEY") ?? "",
            DeletionSalt = Environment.GetEnvironmentVariable("ZUZU_DELETION_SALT") ?? "",
        };
    }
}
