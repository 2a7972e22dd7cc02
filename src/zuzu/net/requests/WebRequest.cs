using System.Collections.Concurrent;
using System.Net.Http.Headers;
using System.Text;
using Stage;

namespace Zuzu;

/// <summary>One exchange with a server. Whoever gets it reads the answer from it, and copies what is to last.</summary>
public sealed class WebRequest : IDisposable
{
    /// <summary>How long a server may be silent.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    private const int Unusable = 502;

    private static readonly HttpClient Client = new(new SocketsHttpHandler { Proxy = new OuterProxy() }) { Timeout = Timeout.InfiniteTimeSpan };

    private readonly CancellationTokenSource end = new();
    private readonly HttpRequestMessage message;
    private readonly string? file;
    private readonly Func<string, bool>? accepts;
    private ConcurrentQueue<byte[]>? pieces;
    private long received;
    private long expected;
    private JsonData? json;

    /// <param name="file">Where the answer goes, once all of it has come; none keeps it in memory.</param>
    /// <param name="accepts">Looks at the whole file before it gets its name; one that is refused is thrown away.</param>
    internal WebRequest(HttpMethod method, string url, HttpContent? body = null, string? file = null, Func<string, bool>? accepts = null)
    {
        Url = url;
        this.file = file;
        this.accepts = accepts;
        var isWeb = Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
        message = new HttpRequestMessage(method, isWeb ? address : null) { Content = body };
    }

    public string Url { get; }

    public bool Done { get; private set; }

    /// <summary>The HTTP status; 0 when no whole answer came.</summary>
    public long Status { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Why no whole answer came, or what the status says; empty when all went well.</summary>
    public string Error { get; private set; } = "";

    /// <summary>No whole answer came: no network, nobody there, broken off.</summary>
    public bool IsNetworkError => Done && Status == 0;

    /// <summary>The server answered with an error.</summary>
    public bool IsHttpError => Status >= 400;

    /// <summary>How much of the answer has come, from 0 to 1.</summary>
    public float Progress => Done && Status != 0 ? 1 : expected > 0 ? (float)received / expected : 0;

    /// <summary>Bytes of the answer that have come, and that were announced.</summary>
    internal (long Received, long Expected) Length => (received, expected);

    /// <summary>The answer as JSON; null when it is none.</summary>
    public JsonData? Json => json ??= JsonData.Parse(Text);

    /// <summary>The result that the server gives in its reply, as text; empty when there is none.</summary>
    public string Code => Json?.Text("code") ?? "";

    /// <summary>What the server sends with its reply.</summary>
    public JsonData? Data => Json?.Get("data");

    /// <summary>What the server has to say to the user.</summary>
    public string Message => Json?.Text("message") ?? "";

    /// <summary>The server did what it was asked for.</summary>
    public bool Succeeded => Status == 200 && Code == "200";

    /// <summary>Breaks off what is still under way.</summary>
    public void Dispose() => end.Cancel();

    /// <summary>
    /// Gives the answer to whoever asked. A handler that raises on it gets the request once more, as one that the server has failed,
    /// so nobody waits for ever for a reply that cannot be used.
    /// </summary>
    internal void HandTo(Action<WebRequest>? handler)
    {
        var isUsed = false;
        var engine = Engine.Current;
        engine.Run(engine.Running, this, request =>
        {
            try
            {
                handler?.Invoke(request);
                isUsed = true;
            }
            catch (ReplyException wrong)
            {
                Log.Error($"{Secrets.MaskAddress(Url)}: {wrong.Message}");
            }
        });
        if (isUsed || Error != "")
            return;
        (Status, Bytes, Error, json) = (Unusable, [], "the reply could not be used", null);
        handler!(this);
    }

    internal void Authorize(string token) => message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);

    /// <summary>Sends the request; <see cref="Done"/> is set in a later frame.</summary>
    internal WebRequest Send()
    {
        Engine.Current.Background(Exchange, answer => (Status, Error, Done) = (answer.Status, answer.Error, true));
        return this;
    }

    /// <summary>Sends the request, and hands a good answer over piece by piece as it comes; none of it is kept here.</summary>
    internal IEnumerator<Wait> SendForPieces(Func<WebRequest, byte[], int, bool> take)
    {
        pieces = new();
        Send();
        do
        {
            yield return Wait.Until(() => Done || !pieces.IsEmpty);
            while (pieces.TryDequeue(out var piece))
                take(this, piece, piece.Length);
        }
        while (!Done);
    }

    private async Task<(long Status, string Error)> Exchange()
    {
        if (message.RequestUri == null)
            return (0, "it is no web address");
        try
        {
            end.CancelAfter(Patience);
            using var answer = await Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, end.Token);
            expected = answer.Content.Headers.ContentLength ?? 0;
            await using var content = await answer.Content.ReadAsStreamAsync(end.Token);
            if (pieces != null && answer.IsSuccessStatusCode)
                await Copy(content, piece => pieces.Enqueue(piece.ToArray()));
            else if (file == null || !answer.IsSuccessStatusCode)
                Bytes = await Receive(content, new MemoryStream());
            else if (!await ReceiveFile(content, file))
                return ((long)answer.StatusCode, "the file is damaged");
            return ((long)answer.StatusCode, answer.IsSuccessStatusCode ? "" : $"{(int)answer.StatusCode} {answer.ReasonPhrase}");
        }
        catch (OperationCanceledException)
        {
            return (0, "the server was silent for too long");
        }
        catch (Exception error) when (error is HttpRequestException or IOException or UnauthorizedAccessException)
        {
            return (0, error.Message);
        }
    }

    private async Task<byte[]> Receive(Stream content, MemoryStream memory)
    {
        await Copy(content, memory.Write);
        return memory.ToArray();
    }

    /// <summary>A file has its name only once it is whole and accepted.</summary>
    private async Task<bool> ReceiveFile(Stream content, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.{Guid.NewGuid():N}.part";
        try
        {
            await using (var target = File.Create(unfinished))
                await Copy(content, target.Write);
            if (accepts?.Invoke(unfinished) == false)
                return false;
            SafeFile.Finish(unfinished, path);
            return true;
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private async Task Copy(Stream content, Action<ReadOnlySpan<byte>> write)
    {
        var buffer = new byte[81920];
        while (await content.ReadAsync(buffer, end.Token) is > 0 and var count)
        {
            write(buffer.AsSpan(0, count));
            received += count;
            end.CancelAfter(Patience);
        }
    }
}
