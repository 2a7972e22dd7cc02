using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace School;

/// <summary>
/// Faults by path. A path that ends in "*" stands for everything that begins so; the longest that fits counts.
/// </summary>
public sealed class Faults
{
    private readonly ConcurrentDictionary<string, (Fault Fault, TaskCompletionSource Gone)> faults = new();

    /// <summary>Sets the fault of a path, or takes it away with null.</summary>
    public Fault? this[string path]
    {
        get => faults.TryGetValue(path, out var entry) ? entry.Fault : null;
        set
        {
            if (faults.TryRemove(path, out var old))
                old.Gone.TrySetResult();
            if (value != null)
                faults[path] = (value, new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously));
        }
    }

    public void Clear()
    {
        foreach (var path in faults.Keys)
            this[path] = null;
    }

    /// <summary>Lets a request meet its fault, or go on to the school.</summary>
    internal async Task Pass(HttpContext http, RequestDelegate school)
    {
        if (faults.IsEmpty || Find(http.Request.Path.Value ?? "") is not { } met)
        {
            await school(http);
            return;
        }
        var (fault, gone) = met;
        if (fault.Wait != TimeSpan.Zero)
            await Task.WhenAny(gone.Task, Task.Delay(fault.Wait, http.RequestAborted));
        if (fault.CutAfter is { } bytes)
            http.Response.Body = new CutStream(http.Response.Body, bytes);
        if (fault.Status == null && fault.Body == null)
        {
            await (fault.Change == null ? school(http) : PassChanged(http, school, fault.Change));
            return;
        }
        http.Response.StatusCode = fault.Status ?? 200;
        await http.Response.WriteAsync(fault.Body ?? "");
    }

    private static async Task PassChanged(HttpContext http, RequestDelegate school, Action<JsonNode> change)
    {
        var wire = http.Response.Body;
        var said = new MemoryStream();
        http.Response.Body = said;
        await school(http);
        var reply = JsonNode.Parse(said.ToArray())!;
        change(reply);
        (http.Response.Body, http.Response.ContentLength) = (wire, null);
        await http.Response.WriteAsync(reply.ToJsonString());
    }

    private (Fault, TaskCompletionSource)? Find(string path)
    {
        if (faults.TryGetValue(path, out var exact))
            return exact;
        var below = faults.Keys
            .Where(key => key.EndsWith('*') && path.StartsWith(key[..^1], StringComparison.Ordinal))
            .MaxBy(key => key.Length);
        return below != null && faults.TryGetValue(below, out var entry) ? entry : null;
    }
}
