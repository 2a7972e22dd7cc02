using System.Text.Encodings.Web;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace School;

/// <summary>One address of the school, where areas answer paths.</summary>
sealed class Door(SchoolServer school)
{
    public const int Megabyte = 1 << 20;
    private const int MostEverRead = 128 * Megabyte;

    private static readonly JsonWriterOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly PathTable paths = new();

    public void Get(string path, Who who, Func<Call, Answer> answer) => Add("GET", path, who, answer, 0);

    public void Delete(string path, Who who, Func<Call, Answer> answer) => Add("DELETE", path, who, answer, Megabyte);

    public void Post(string path, Who who, Func<Call, Answer> answer, int limit = Megabyte) =>
        Add("POST", path, who, answer, limit);

    /// <summary>A path that answers with a file instead of an envelope.</summary>
    public void Files(string path, RequestDelegate answer)
    {
        paths.Add("GET", path, answer);
        paths.Add("HEAD", path, answer);
    }

    public Task Answer(HttpContext http) => paths.Find(http.Request)(http);

    /// <summary>Writes an answer in the envelope that the app expects: "code" a number, "message" a text, "data".</summary>
    public static async Task Write(HttpResponse response, int status, Answer answer)
    {
        response.StatusCode = status;
        response.ContentType = "application/json; charset=utf-8";
        using var json = new Utf8JsonWriter(response.BodyWriter, Plain);
        json.WriteStartObject();
        json.WriteNumber("code", answer.Code);
        json.WriteString("message", answer.Message);
        json.WritePropertyName("data");
        if (answer.Data == null)
        {
            json.WriteStartObject();
            json.WriteEndObject();
        }
        else
            answer.Data.WriteTo(json);
        json.WriteEndObject();
        json.Flush();
        await response.BodyWriter.FlushAsync();
    }

    private void Add(string method, string path, Who who, Func<Call, Answer> answer, int limit) =>
        paths.Add(method, path, async http =>
        {
            var call = await Read(http.Request, limit);
            await Write(http.Response, 200, school.Store.Whole(() =>
            {
                call.User = school.Area<Areas.Accounts>().Identify(call, who, http.Request.Headers.Authorization.ToString());
                return answer(call);
            }));
        });

    private static async Task<Call> Read(HttpRequest request, int limit)
    {
        if (limit == 0)
            return new Call(request, default, null);
        var body = await ReadBody(request, limit);
        if (body.Length == 0)
            return new Call(request, default, null);
        if (!request.HasFormContentType)
            return new Call(request, Call.Parse(body.GetBuffer().AsMemory(0, (int)body.Length)), null);
        request.Body = body;
        try
        {
            return new Call(request, default, await request.ReadFormAsync(new FormOptions { MemoryBufferThreshold = limit }));
        }
        catch (Exception broken) when (broken is InvalidDataException or IOException or NotSupportedException)
        {
            throw Refusal.Malformed("表单读不懂");
        }
    }

    /// <summary>Also reads what is too much, without keeping it: whoever is still sending hears no answer.</summary>
    private static async Task<MemoryStream> ReadBody(HttpRequest request, int limit)
    {
        request.HttpContext.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = MostEverRead;
        var body = new MemoryStream();
        var piece = new byte[16 * 1024];
        for (int read; (read = await request.Body.ReadAsync(piece)) > 0;)
            if (body.Length <= limit)
                body.Write(piece, 0, read);
        if (body.Length > limit)
            throw new Refusal(413, "内容太大了");
        body.Position = 0;
        return body;
    }
}
