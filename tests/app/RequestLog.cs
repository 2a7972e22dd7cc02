using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tests.App;

/// <summary>Writes down what this process asks any server while it is open: method, address and body.</summary>
public sealed class RequestLog : IObserver<DiagnosticListener>, IObserver<KeyValuePair<string, object?>>, IDisposable
{
    private readonly ConcurrentQueue<string> requests = new();
    private readonly List<IDisposable> subscriptions = [];

    public RequestLog() => subscriptions.Add(DiagnosticListener.AllListeners.Subscribe(this));

    public IEnumerable<string> Requests => requests;

    public void OnNext(DiagnosticListener source)
    {
        if (source.Name == "HttpHandlerDiagnosticListener")
            subscriptions.Add(source.Subscribe(this));
    }

    public void OnNext(KeyValuePair<string, object?> happened)
    {
        if (happened.Key != "System.Net.Http.HttpRequestOut.Start" || happened.Value is not { } details
            || details.GetType().GetProperty("Request")?.GetValue(details) is not HttpRequestMessage request)
            return;
        var body = request.Content?.ReadAsStringAsync().GetAwaiter().GetResult();
        requests.Enqueue($"{request.Method} {request.RequestUri} {body}");
    }

    public void OnCompleted() { }

    public void OnError(Exception error) { }

    public void Dispose() => subscriptions.ForEach(static subscription => subscription.Dispose());
}
