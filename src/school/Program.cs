/*
 * Starts a school from the command line and keeps it open until a signal ends it. The arguments
 * become SchoolOptions, SchoolServer.Start opens the school, and the main flow then waits on a
 * task that Stop completes. The exit code is 2 for arguments it cannot read, 1 for a start that
 * ends in an IOException and 0 after an orderly close.
 */
using System.Runtime.InteropServices;
using School;

const string Help = """
    school --content FOLDER [options]

      --content FOLDER     what the workshop has built for the school
      --data FOLDER        where the school keeps what children do
      --port N             the API takes port N, accounts N+1, content N+2, web pages N+3 (free ports if not given)
      --date WHEN          moves the clock to "2027-01-16 10:00" in Beijing; the hour may be left out
      --version NAME=TEXT  what the version check answers, for example forceswitch=1

    The key for renewing tokens and the salt for deleting accounts come from SCHOOL_API_KEY and SCHOOL_DELETION_SALT.
    """;

string? content = null;
DateTimeOffset? date = null;
// DoNotVerify yields the path even where that folder does not exist; without it the result would
// be empty and the data would land below the current folder.
var data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "ZuzuSchool");
var port = 0;
var version = new Dictionary<string, string>();
for (var i = 0; i + 1 < args.Length; i += 2)
    switch (args[i])
    {
        case "--content": content = args[i + 1]; break;
        case "--data": data = args[i + 1]; break;
        case "--port" when ushort.TryParse(args[i + 1], out var first): port = first; break;
        case "--date" when SchoolClock.Read(args[i + 1]) is { } moment: date = moment; break;
        // Only the first equals sign cuts: a=b=c gives a and b=c. Without one the pattern fails
        // and the help is shown.
        case "--version" when args[i + 1].Split('=', 2) is [var name, var text]: version[name] = text; break;
        default: return Explain();
    }
// The loop reads pairs and passes over a last argument without a partner; the odd count catches it
// here.
if (content == null || args.Length % 2 != 0)
    return Explain();

var options = new SchoolOptions
{
    DataFolder = data,
    ContentFolder = content,
    ApiPort = port,
    AccountPort = port == 0 ? 0 : port + 1,
    ContentPort = port == 0 ? 0 : port + 2,
    PagesPort = port == 0 ? 0 : port + 3,
    ApiKey = Environment.GetEnvironmentVariable("SCHOOL_API_KEY") ?? "",
    DeletionSalt = Environment.GetEnvironmentVariable("SCHOOL_DELETION_SALT") ?? "",
    Version = version,
};
SchoolServer school;
try
{
    school = await SchoolServer.Start(options);
}
catch (IOException taken)
{
    Console.Error.WriteLine(taken.Message);
    return 1;
}
if (date is { } moved)
    school.Clock.MoveTo(moved);
Console.WriteLine($"""
    accounts   {school.Account}
    API        {school.Api}
    content    {school.Content}
    web pages  {school.Pages}
    ZUZU_SERVERS="{school.Account} {school.Api} {school.Content} {school.Pages}" ./run
    """);

var end = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);
await end.Task;
await school.DisposeAsync();
return 0;

void Stop(PosixSignalContext signal)
{
    // Otherwise the runtime would end the process before DisposeAsync could keep a copy of the
    // store. TrySetResult lets a second signal pass without an exception.
    signal.Cancel = true;
    end.TrySetResult();
}

static int Explain()
{
    Console.Error.WriteLine(Help);
    return 2;
}
