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
        TakeUp(path);
    }

    /// <summary>
    /// Goes on with the records about a child. Those about the one before wait until that child is back; those from before there was
    /// anybody are about the first one.
    /// </summary>
    public void BelongTo(string child)
    {
        if (Owner == child)
            return;
        if (Owner != "")
        {
            Save(Belongings.Waiting(path, Owner));
            Records.Clear();
        }
        Owner = child;
        var left = Belongings.Waiting(path, child);
        TakeUp(left);
        Save();
        File.Delete(left);
    }

    public void Add(T record)
    {
        Records.Add(record);
        Save();
    }

    public void Clear()
    {
        Records.Clear();
        Save();
    }

    public void Save()
    {
        if (IsOpen)
            Save(path);
    }

    /// <summary>Hands all records to an upload, unless one is under way. The upload says in the end whether the server took them.</summary>
    public void Upload(Action<Dictionary<string, object>, Action<bool>> send)
    {
        if (underWay || Records.Count == 0)
            return;
        underWay = true;
        T[] sent = [.. Records];
        var child = Owner;
        send(new() { [listName] = sent }, accepted =>
        {
            underWay = false;
            if (!accepted)
                return;
            if (child != Owner)
                Settle(child, sent.Length);
            Records.RemoveAll(sent.Contains);
            Save();
        });
    }

    /// <summary>The server has accepted the first records about a child who has left meanwhile.</summary>
    private void Settle(string child, int accepted)
    {
        var left = new Journal<T>(listName);
        left.Open(Belongings.Waiting(path, child));
        left.Records.RemoveRange(0, Math.Min(accepted, left.Records.Count));
        left.Save();
    }

    private void Save(string file) => DiskTrouble.Try(() =>
    {
        if (Records.Count == 0)
            File.Delete(file);
        else
            SafeFile.Write(file, JsonData.Write(new Dictionary<string, object> { [listName] = Records, ["owner"] = Owner }));
    });

    private void TakeUp(string file)
    {
        if (SafeFile.ReadText(file) is not { } text)
            return;
        try
        {
            var isWhole = JsonTool.IsJson(text, out var broken);
            U.Log(isWhole ? "正确格式数据" : "错误格式数据");
            if (!isWhole)
                throw new InvalidDataException($"it is no JSON, from character {broken} on");
            var kept = JsonData.Read<Dictionary<string, System.Text.Json.JsonElement>>(text)!;
            Records.InsertRange(0, JsonData.Read<List<T>>(kept[listName].GetRawText())!);
            Owner = kept["owner"].GetString()!;
        }
        catch (Exception error)
        {
            Log.Error($"{file} is broken: {error.Message}");
            File.Delete(file);
        }
    }
}
