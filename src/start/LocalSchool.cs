using System.Security.Cryptography;
using School;
using Zuzu;

namespace Start;

/// <summary>A school server of our own, on the app's clock, and what the app must know to go there.</summary>
public sealed class LocalSchool : IDisposable
{
    /// <summary>Where the web pages of an app that people use are, so that a link still leads there after the next start.</summary>
    public const int UsualPort = 27182;

    private LocalSchool(SchoolServer server, AppSettings settings)
    {
        Server = server;
        Settings = settings;
    }

    public SchoolServer Server { get; }

    /// <summary>Settings for an app that goes to this school.</summary>
    public AppSettings Settings { get; }

    /// <param name="built">The content of app and school.</param>
    /// <param name="dataFolder">Where both keep what children do.</param>
    /// <param name="now">The clock.</param>
    /// <param name="log">Takes the lines for whoever runs the school.</param>
    /// <param name="message">Shows a text message; this computer is the parents' phone, too.</param>
    /// <param name="rehearse">Whether the school plays a first visit before the real one.</param>
    /// <param name="pagesPort">The port of the web pages; any other one while it is taken.</param>
    public static LocalSchool Open(
        Built built, string dataFolder, Func<DateTimeOffset> now, Action<string> log, Action<string>? message = null, bool rehearse = true,
        int pagesPort = 0)
    {
        var (key, salt) = (Secret(), Secret());
        var server = SchoolServer.Start(new SchoolOptions
        {
            DataFolder = Path.Combine(dataFolder, "school"),
            ContentFolder = built.School,
            PagesPort = pagesPort,
            PortsMayDiffer = true,
            Now = now,
            ApiKey = key,
            DeletionSalt = salt,
            Log = log,
            SendMessage = message,
            Rehearse = rehearse,
            Resident = () => ResidentOf(new KeptChild(Path.Combine(dataFolder, "app"))),
            DiskTrouble = DiskTrouble.Tell,
        }).GetAwaiter().GetResult();
        var servers = new ServerOrigins(server.Account, server.Api, server.Content, server.Pages);
        return new(server, built.SettingsFor(servers, dataFolder, now) with { HasOwnSchool = true, ApiKey = key, DeletionSalt = salt });
    }

    public void Dispose() => Server.DisposeAsync().AsTask().GetAwaiter().GetResult();

    private static Resident? ResidentOf(KeptChild child) =>
        child.Id == "" ? null : new(child.Id, child.Token, child.Created, child.Phone, child.Login, child.Profile, child.Values);

    /// <summary>App and school know it from each other, in this run only.</summary>
    private static string Secret() => Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
}
