using Stage;

namespace Zuzu;

/// <summary>Records that wait in a file until the server has them.</summary>
/// <param name="listName">What the list is called in the file and on the way to the server.</param>
internal sealed class Journal<T>(string listName) where T : class
{
    private string path = "";
    private bool underWay;

    public List<T> Records { get; } = [];

    /// <summary>Whom the records are about, where that is not said in each of them.</summary>
    public string Owner { get; private set; } = "";

    public bool IsOpen => path != "";

    /// <summary>Takes up what earlier runs have left. A broken file is dropped.</summary>
    public void Open(string file)
    {
        if (IsOpen)
            return;
        path = file;
        if (!File.Exists(path))
            return;
        try
        {
            var text = File.ReadAllText(path);
            var isWhole = JsonTool.IsJson(text, out var broken);
            U.Log(isWhole ? "正确格式数据" : "错误格式数据");
            if (!isWhole)
                throw new InvalidDataException($"it is no JSON, from character {broken} on");
            var kept = JsonData.Read<Dictionary<string, System.Text.Json.JsonElement>>(text)!;
            Records.InsertRange(0, JsonData.Read<List<T>>(kept[listName].GetRawText())!);
            Owner = kept["owner"].GetString()!;
        }
        catch (Exception error) when (error is not IOException)
        {
            Log.Error($"{path} is broken: {error.Message}");
            File.Delete(path);
        }
    }

    /// <summary>Begins anew when the records are about somebody else; those from before there was a user are about the first one.</summary>
    public void BelongTo(string user)
    {
        if (Owner != "" && Owner != user)
            Records.Clear();
        Owner = user;
    }

    public void Add(T record)
    {
        Records.Add(record);
        Save();
    }

    public void Save()
    {
        if (!IsOpen)
            return;
        DiskTrouble.Try(() =>
        {
            if (Records.Count == 0)
                File.Delete(path);
            else
                SafeFile.Write(path, JsonData.Write(new Dictionary<string, object> { [listName] = Records, ["owner"] = Owner }));
        });
    }

    /// <summary>Hands all records to an upload, unless one is under way. The upload says in the end whether the server took them.</summary>
    public void Upload(Action<Dictionary<string, object>, Action<bool>> send)
    {
        if (underWay || Records.Count == 0)
            return;
        underWay = true;
        T[] sent = [.. Records];
        send(new() { [listName] = sent }, accepted =>
        {
            underWay = false;
            if (!accepted)
                return;
            Records.RemoveAll(sent.Contains);
            Save();
        });
    }
}
