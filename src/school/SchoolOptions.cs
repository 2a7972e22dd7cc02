namespace School;

/// <summary>How a school is started.</summary>
public sealed record SchoolOptions
{
    /// <summary>Where the school keeps what children do. Never the app's own data folder.</summary>
    public required string DataFolder { get; init; }

    /// <summary>What the workshop has built for the school: courses, words, pictures and downloads.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The ports on the loopback address; 0 takes a free one.</summary>
    public int ApiPort { get; init; }
    public int AccountPort { get; init; }
    public int ContentPort { get; init; }
    public int PagesPort { get; init; }

    /// <summary>Takes any free port instead of one that another program has.</summary>
    public bool PortsMayDiffer { get; init; }

    /// <summary>The time, for app and school alike.</summary>
    public Func<DateTimeOffset> Now { get; init; } = () => DateTimeOffset.Now;

    /// <summary>What an app must show to renew its token; without a key no token is renewed.</summary>
    public string ApiKey { get; init; } = "";

    /// <summary>What both sides add to a user id before they digest it, to confirm that the account is to be deleted.</summary>
    public string DeletionSalt { get; init; } = "";

    /// <summary>What the version check answers beside its defaults, for example "forceswitch" = "1".</summary>
    public IReadOnlyDictionary<string, string> Version { get; init; } = new Dictionary<string, string>();

    /// <summary>Plays a first visit in the background after the start, so that a real one finds everything awake.</summary>
    public bool Rehearse { get; init; } = true;

    /// <summary>Brings a text message to a phone; without it the code stands among the lines of the school.</summary>
    public Action<string>? SendMessage { get; init; }

    /// <summary>Confirms that an "openid" and a "unionid" are a WeChat user's; without it none is believed.</summary>
    public Func<string, string, bool>? ConfirmWeChat { get; set; }

    /// <summary>Tells the "unionid" of who has scanned the login's code, or null; without it nobody has.</summary>
    public Func<string, string?>? WhoScanned { get; set; }

    /// <summary>Confirms that a "unionid" is a Huawei user's; without it none is believed.</summary>
    public Func<string, bool>? ConfirmHuawei { get; set; }

    /// <summary>Tells the phone number that a carrier's token and key prove, or null; without it they prove none.</summary>
    public Func<string, string, string?>? PhoneOfToken { get; set; }

    /// <summary>Whose computer this is: a school that has lost its data takes this child in again.</summary>
    public Func<Resident?>? Resident { get; init; }

    /// <summary>Hears that the disk is full or the folder takes nothing.</summary>
    public Action<Exception>? DiskTrouble { get; init; }

    /// <summary>Where lines for the person who runs the school go.</summary>
    public Action<string> Log { get; init; } = Console.WriteLine;
}
