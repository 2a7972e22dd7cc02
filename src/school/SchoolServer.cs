/*
 * Serves four loopback addresses from one Kestrel server, each with a Door that the areas fill
 * with their paths. The constructor finds and creates the areas and builds the server; Start then
 * binds the ports, learns the addresses and sets off the rehearsal. A request comes through
 * Answer, which looks up the door of its connection, and Guard, which turns exceptions into
 * replies. The store calls Prepare back whenever it opens its file, so tables are built then and
 * not in the constructor.
 */
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace School;

/// <summary>The school: accounts, courses and files, served on four loopback addresses.</summary>
public sealed class SchoolServer : IAsyncDisposable
{
    /// <summary>
    /// Filled by reflection: a class derived from Area has to be concrete, with a public
    /// constructor that takes the school, or the start fails.
    /// </summary>
    private readonly Dictionary<Type, Area> areas;
    private readonly KestrelServer server;
    private readonly CancellationTokenSource end = new();
    /// <summary>
    /// Complete from the beginning, so that DisposeAsync can await it even when no rehearsal was
    /// wanted.
    /// </summary>
    private Task rehearsal = Task.CompletedTask;

    private SchoolServer(SchoolOptions options)
    {
        Options = options;
        Clock = new SchoolClock(options.Now);
        Courses = new CourseBook(options.ContentFolder);
        var file = new StoreFile(Path.Combine(options.DataFolder, "school.db"), options.Log);
        // IsBehind is read inside the lambda, once the file is open, because StoreFile.Open may
        // only then have turned to the copy and set the mark.
        Store = new Store(file, store => Prepare(store, file.IsBehind));
        // always in the same order, because a step that builds tables may take something from those of an area before
        areas = typeof(Area).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Area))).OrderBy(type => type.Name)
            .ToDictionary(type => type, type => (Area)Activator.CreateInstance(type, this)!);
        // Comes after the areas, since Build asks each of them for its paths.
        server = Build();
    }

    /// <summary>The four addresses, without a slash at the end.</summary>
    public string Api { get; private set; } = "";
    public string Account { get; private set; } = "";
    public string Content { get; private set; } = "";
    public string Pages { get; private set; } = "";

    public SchoolClock Clock { get; }
    public Faults Faults { get; } = new();

    internal SchoolOptions Options { get; }
    internal CourseBook Courses { get; }
    internal Store Store { get; }

    public static async Task<SchoolServer> Start(SchoolOptions options)
    {
        var school = new SchoolServer(options);
        await school.server.StartAsync(new Reception(school.Answer), default);
        // The addresses come in the order of the Listen calls in Build, and a port given as 0 has
        // become the real one by now.
        if (school.server.Features.Get<IServerAddressesFeature>()!.Addresses.ToArray() is [var api, var account, var content, var pages])
            (school.Api, school.Account, school.Content, school.Pages) = (api, account, content, pages);
        // Has to wait for the addresses above, which it calls. Start does not wait for it in turn.
        if (options.Rehearse)
            school.rehearsal = Task.Run(() => new Rehearsal(school).Play(school.end.Token));
        return school;
    }

    /// <summary>
    /// The order matters: the rehearsal ends while the server can still answer it, then requests
    /// under way get up to a second before Kestrel breaks them off. The store goes last, because
    /// requests may use it until then; closing it also keeps the copy.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        Faults.Clear();
        await end.CancelAsync();
        await rehearsal;
        using (var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1)))
            await server.StopAsync(patience.Token);
        server.Dispose();
        Store.Dispose();
    }

    internal IEnumerable<Area> Areas => areas.Values;

    /// <summary>
    /// Looks for exactly this class; a type that is not among the created areas throws.
    /// </summary>
    internal T Area<T>() where T : Area => (T)areas[typeof(T)];

    /// <summary>A bare web server: what the usual framework adds would take longer to start than the school itself.</summary>
    private KestrelServer Build()
    {
        var api = new Door(this);
        var account = new Door(this);
        var content = new Door(this);
        var pages = new Door(this);
        foreach (var area in areas.Values)
            area.Open(new Doors(api, account, content, pages));

        var kestrel = new KestrelServerOptions { AddServerHeader = false, ApplicationServices = new NoServices() };
        Listen(Options.ApiPort, api);
        Listen(Options.AccountPort, account);
        Listen(Options.ContentPort, content);
        Listen(Options.PagesPort, pages);
        var log = NullLoggerFactory.Instance;
        var sockets = new SocketTransportFactory(new OptionsWrapper<SocketTransportOptions>(new() { CreateBoundListenSocket = Bind }), log);
        return new KestrelServer(new OptionsWrapper<KestrelServerOptions>(kestrel), sockets, log);

        // Marks each connection with its door before any request on it is read. The port a
        // connection came in by thus decides who answers, not the Host header.
        void Listen(int port, Door door) => kestrel.Listen(IPAddress.Loopback, port, listen => listen.Use(next => connection =>
        {
            connection.Items[typeof(Door)] = door;
            return next(connection);
        }));
    }

    private Socket Bind(EndPoint wanted)
    {
        try
        {
            var socket = SocketTransportOptions.CreateDefaultBoundListenSocket(wanted);
            socket.Listen(); // two programs may hold a port until one of them listens
            return socket;
        }
        catch (SocketException) when (Options.PortsMayDiffer)
        {
            // Port 0 lets the system choose. Without PortsMayDiffer the filter fails and the
            // exception ends the start instead.
            return SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, 0));
        }
    }

    private Task Answer(HttpContext http)
    {
        var door = (Door)http.Features.Get<IConnectionItemsFeature>()!.Items[typeof(Door)]!;
        return Faults.Pass(http, _ => Guard(http, door.Answer));
    }

    /// <summary>Whatever goes wrong with a request ends as an answer that says so.</summary>
    private async Task Guard(HttpContext http, RequestDelegate next)
    {
        // The order of the catches counts. BadHttpRequestException is itself an IOException, so
        // behind the disk check it would be reported as a full disk. Once a response has started
        // its status can no longer change, so the last two let the exception pass on.
        try
        {
            RequireFriend(http.Request);
            await next(http);
        }
        catch (Exception) when (http.RequestAborted.IsCancellationRequested)
        {
            // whoever asked has gone
        }
        catch (Refusal refusal)
        {
            await Refuse(http, refusal.Status, refusal.Message);
        }
        catch (Microsoft.AspNetCore.Http.BadHttpRequestException wrong)
        {
            await Refuse(http, wrong.StatusCode, "请求有误");
        }
        catch (Exception fault) when (StoreFile.IsDiskTrouble(fault) && !http.Response.HasStarted)
        {
            Options.Log($"{http.Request.Method} {http.Request.Path} failed on the disk: {fault.Message}");
            Options.DiskTrouble?.Invoke(fault);
            await Refuse(http, 507, "磁盘已满，或者文件夹不能写入");
        }
        catch (Exception fault) when (!http.Response.HasStarted)
        {
            // The log gets the whole exception, the caller only a general sentence.
            Options.Log($"{http.Request.Method} {http.Request.Path} failed: {fault}");
            await Refuse(http, 500, "学校出了点问题，请稍后再试");
        }
    }

    /// <summary>Web pages from elsewhere, in a browser on this computer, could otherwise speak to the school behind everybody's back.</summary>
    private static void RequireFriend(HttpRequest request)
    {
        var page = request.Headers.Origin.ToString();
        // Host and Origin are judged by what they say, without a name lookup, and any port will
        // do. A missing Origin passes; the text "null", which browsers send for some pages, is no
        // absolute address and gets 403.
        if (!IsHere($"http://{request.Host}") || (page != "" && !IsHere(page)))
            throw new Refusal(403, "这所学校只回答自己的网页");

        static bool IsHere(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback;
    }

    private static Task Refuse(HttpContext http, int status, string message) =>
        Door.Write(http.Response, status, new Answer(status, message));

    /// <summary>
    /// Runs inside the transaction of Store.Open, so the steps and their counts are kept together
    /// or not at all.
    /// </summary>
    private void Prepare(Store store, bool isBehind)
    {
        store.Run($"create table if not exists steps (area text primary key, done integer not null) without rowid");
        foreach (var (type, area) in areas)
        {
            var steps = area.Tables;
            // Steps are known by position alone: with 2 done out of 3, only the third runs. An
            // area without a row counts as 0 and gets all of them, as would one whose class was
            // renamed.
            foreach (var step in steps.Skip((int)store.Number($"select done from steps where area = {type.Name}")))
                store.Run(step);
            // max keeps the higher count when a program with fewer steps opens the file: 5 done
            // stays 5 with 4 steps, so the fifth is not run again later.
            store.Run($"""
                insert into steps values ({type.Name}, {steps.Length})
                on conflict do update set done = max(done, excluded.done)
                """);
        }
        // Needs the tables of all areas. The mark behind isBehind goes only after the commit, so a
        // failure here leaves it for the next opening.
        Area<Areas.Recovery>().CatchUp(isBehind);
    }
}
