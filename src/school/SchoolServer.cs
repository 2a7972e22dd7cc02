using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;

namespace School;

/// <summary>The school: accounts, courses and files, served on four loopback addresses.</summary>
public sealed class SchoolServer : IAsyncDisposable
{
    private static readonly string[] DoorNames = ["/api-door", "/account-door", "/content-door", "/pages-door"];

    private readonly Dictionary<Type, Area> areas;
    private readonly WebApplication app;
    private readonly CancellationTokenSource end = new();
    private Task rehearsal = Task.CompletedTask;

    private SchoolServer(SchoolOptions options)
    {
        Options = options;
        Clock = new SchoolClock(options.Now);
        Courses = new CourseBook(options.ContentFolder);
        Store = new Store(Path.Combine(options.DataFolder, "school.db"), PrepareStore);
        areas = typeof(Area).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Area)))
            .ToDictionary(type => type, type => (Area)Activator.CreateInstance(type, this)!);
        app = Build();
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
        await school.app.StartAsync();
        var features = school.app.Services.GetRequiredService<IServer>().Features;
        if (features.Get<IServerAddressesFeature>()!.Addresses.ToArray() is [var api, var account, var content, var pages])
            (school.Api, school.Account, school.Content, school.Pages) = (api, account, content, pages);
        if (options.Rehearse)
            school.rehearsal = Task.Run(() => new Rehearsal(school).Play(school.end.Token));
        return school;
    }

    public async ValueTask DisposeAsync()
    {
        Faults.Clear();
        await end.CancelAsync();
        await rehearsal;
        await app.DisposeAsync();
        Store.Dispose();
    }

    internal T Area<T>() where T : Area => (T)areas[typeof(T)];

    private WebApplication Build()
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            int[] ports = [Options.ApiPort, Options.AccountPort, Options.ContentPort, Options.PagesPort];
            foreach (var (port, door) in ports.Zip(DoorNames))
                kestrel.Listen(IPAddress.Loopback, port, listen => listen.Use(next => connection =>
                {
                    connection.Items["door"] = door;
                    return next(connection);
                }));
        });
        var built = builder.Build();
        built.Use((http, next) => Faults.Pass(http, _ => next(http)));
        built.Use(Guard);
        built.Use((http, next) =>
        {
            http.Request.Path = (string)http.Features.Get<IConnectionItemsFeature>()!.Items["door"]! + http.Request.Path;
            return next(http);
        });
        built.UseRouting();
        var doors = DoorNames.Select(name => new Door(this, built.MapGroup(name))).ToArray();
        foreach (var area in areas.Values)
            area.Open(new Doors(doors[0], doors[1], doors[2], doors[3]));
        return built;
    }

    /// <summary>Whatever goes wrong with a request ends as an answer that says so.</summary>
    private async Task Guard(HttpContext http, RequestDelegate next)
    {
        try
        {
            await next(http);
            if (http.Response.HasStarted || http.Response.StatusCode < 400)
                return;
            await Refuse(http, http.Response.StatusCode, "学校没有这个地址");
        }
        catch (Exception) when (http.RequestAborted.IsCancellationRequested)
        {
            // whoever asked has gone
        }
        catch (Refusal refusal)
        {
            await Refuse(http, refusal.Status, refusal.Message);
        }
        catch (BadHttpRequestException wrong)
        {
            await Refuse(http, wrong.StatusCode, "请求有误");
        }
        catch (InvalidDataException)
        {
            await Refuse(http, 400, "请求有误：表单读不懂");
        }
        catch (Exception fault) when (!http.Response.HasStarted)
        {
            Options.Log($"{http.Request.Method} {http.Request.Path} failed: {fault}");
            await Refuse(http, 500, "学校出了点问题，请稍后再试");
        }
    }

    private static Task Refuse(HttpContext http, int status, string message) =>
        Door.Write(http.Response, status, new Answer(status, message));

    private void PrepareStore(Store store)
    {
        store.Run($"create table if not exists steps (area text primary key, done integer not null) without rowid");
        foreach (var (type, area) in areas)
        {
            var steps = area.Tables;
            foreach (var step in steps.Skip((int)store.Number($"select done from steps where area = {type.Name}")))
                store.Run(step);
            store.Run($"""
                insert into steps values ({type.Name}, {steps.Length})
                on conflict do update set done = max(done, excluded.done)
                """);
        }
        foreach (var area in areas.Values)
            area.Prepare();
    }
}
