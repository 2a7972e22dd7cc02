using Microsoft.AspNetCore.Http;

namespace School;

/// <summary>Who answers which path. A path may end in a field, as in "/api/users/{user_id}"; that takes all that is left.</summary>
sealed class PathTable
{
    private readonly Dictionary<string, Dictionary<string, RequestDelegate>> whole = [];
    private readonly Dictionary<(string Start, string Field), Dictionary<string, RequestDelegate>> open = [];

    public void Add(string method, string path, RequestDelegate answer)
    {
        var methods = path.Split('{', '}') is [var start, var field, _]
            ? open.TryGetValue((start, field), out var known) ? known : open[(start, field)] = []
            : whole.TryGetValue(path.TrimEnd('/'), out known) ? known : whole[path.TrimEnd('/')] = [];
        methods.Add(method, answer);
    }

    /// <summary>Who answers a request. The field of its path is then among its route values.</summary>
    public RequestDelegate Find(HttpRequest request)
    {
        var path = request.Path.Value!;
        if (!whole.TryGetValue(path.TrimEnd('/'), out var methods))
        {
            var fitting = open.Keys.Where(key => path.StartsWith(key.Start, StringComparison.Ordinal)).ToArray();
            if (fitting.Length == 0)
                throw Refusal.Unknown("这个地址");
            var nearest = fitting.MaxBy(key => key.Start.Length);
            request.RouteValues[nearest.Field] = path[nearest.Start.Length..].TrimEnd('/');
            methods = open[nearest];
        }
        return methods.GetValueOrDefault(request.Method) ?? throw new Refusal(405, "这个地址不能这样用");
    }
}
