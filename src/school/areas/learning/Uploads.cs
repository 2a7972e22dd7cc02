using System.Security.Cryptography;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace School.Areas;

/// <summary>
/// Pictures and recordings that children send. The API gives a token for one name, and with it the file goes to the
/// picture host. On the disk a file has a name of our own.
/// </summary>
sealed partial class Uploads(SchoolServer school) : Area(school)
{
    private const int TokenLife = 3600;

    private static readonly Dictionary<string, string> Kinds = new()
    {
        ["jpg"] = "image/jpeg", ["png"] = "image/png", ["wav"] = "audio/wav", ["mp3"] = "audio/mpeg",
    };

    private string Folder => Path.Combine(School.Options.DataFolder, "files");

    public override FormattableString[] Tables =>
    [
        $"""
        create table files (key text primary key, user_id text not null references users on delete cascade,
            name text not null, at integer not null) without rowid
        """,
        $"create index files_of_user on files (user_id)",
        $"""
        create table upload_tokens (token text primary key, key text not null,
            user_id text not null references users on delete cascade, until integer not null) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Post("/api/upload_token/", Who.Child, Permit);
        doors.Content.Post("/", Who.Anyone, Keep, 16 * Door.Megabyte);
    }

    public bool Owns(string user, string path) =>
        Store.Number($"select count(*) from files where key = {path.TrimStart('/')} and user_id = {user}") > 0;

    /// <summary>A second path to a child's photo, because the first holds its id. Null when the child has stored none there.</summary>
    public string? FaceForOthers(string user, string path) =>
        Store.Text($"select '/usericon/' || name || '.jpg' from files where key = {path.Split('?')[0][1..]} and user_id = {user}");

    /// <summary>Keeps a JPEG picture of a child under a path that others may know.</summary>
    public string KeepFace(string user, byte[] picture)
    {
        var name = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, name), picture);
        Store.Run($"insert into files values ({$"usericon/{name}.jpg"}, {user}, {name}, {Now})");
        return $"/usericon/{name}.jpg";
    }

    /// <summary>Sends the file that a child has stored under a path; false when there is none.</summary>
    public async Task<bool> Send(HttpResponse response, string path)
    {
        var key = path.TrimStart('/');
        if (!Key().IsMatch(key) || Store.Whole(() => NameOfFace(key) ?? NameOf(key)) is not { } name)
            return false;
        response.ContentType = Kinds[key[(key.LastIndexOf('.') + 1)..]];
        var file = new FileInfo(Path.Combine(Folder, name));
        if (SmallerPicture.AskedBy(response.HttpContext.Request.QueryString.Value, file.FullName) is { } smaller)
        {
            (response.ContentType, response.ContentLength) = (Kinds["jpg"], smaller.Length);
            await response.Body.WriteAsync(smaller);
            return true;
        }
        response.ContentLength = file.Length;
        await response.SendFileAsync(file.FullName);
        return true;
    }

    public void DeleteAll(string user)
    {
        foreach (var name in Store.Texts($"select name from files where user_id = {user}"))
            File.Delete(Path.Combine(Folder, name));
    }

    /// <summary>A name belongs to the child who stored something under it first.</summary>
    private void RequireFree(string key, string user)
    {
        if (Store.Has($"select 1 from files where key = {key} and user_id <> {user}"))
            throw new Refusal(403, "这个名字已经有人用了");
    }

    private string? NameOf(string key) => Store.Text($"select name from files where key = {key}");

    private string? NameOfFace(string key) =>
        Store.Text($"select name from files where key glob 'usericon/*' and 'usericon/' || name || '.jpg' = {key}");

    [GeneratedRegex(@"\A[A-Za-z][A-Za-z0-9_]{0,40}/[A-Za-z0-9_-]{1,100}\.(jpg|png|wav|mp3)\z")]
    private static partial Regex Key();

    private Answer Permit(Call call)
    {
        var key = call.Need("key");
        if (!Key().IsMatch(key))
            throw Refusal.Malformed("文件不能叫这个名字");
        RequireFree(key, call.User);
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        DropExpired("upload_tokens", TokenLife);
        Store.Run($"insert into upload_tokens values ({token}, {key}, {call.User}, {Now + TokenLife})");
        return new JsonObject { ["token"] = token };
    }

    private Answer Keep(Call call)
    {
        var (token, key) = (call.Need("token"), call.Need("key"));
        var file = call.File ?? throw Refusal.Malformed("缺少文件");
        var user = Store.Text($"select user_id from upload_tokens where token = {token} and key = {key} and until >= {Now}")
            ?? throw new Refusal(401, "上传的许可不对或已过期");
        RequireFree(key, user);
        Directory.CreateDirectory(Folder);
        var name = NameOf(key) ?? RandomNumberGenerator.GetHexString(32, lowercase: true);
        var unfinished = Path.Combine(Folder, $"{name}.part");
        using (var target = File.Create(unfinished))
        {
            file.CopyTo(target);
            target.Flush(flushToDisk: true);
        }
        File.Move(unfinished, Path.Combine(Folder, name), overwrite: true);
        Store.Run($"insert into files values ({key}, {user}, {name}, {Now}) on conflict do update set at = excluded.at");
        return new JsonObject { ["key"] = key, ["fsiz"] = file.Length };
    }
}
