using Stage;

namespace Zuzu;

/// <content>The server's words, its configuration, and the people that parents can write to.</content>
public partial class DataManager
{
    private static readonly TimeSpan CacheLife = TimeSpan.FromMinutes(60);

    public Dictionary<string, HttpCache> HttpCacheDic = [];
    public Dictionary<string, string> allWord = [];

    /// <summary>The whole reply with the configuration.</summary>
    public JsonData? operationConfigure;

    public JsonData? wechat_list;
    public Dictionary<int, JsonData> wechat_dic = [];

    /// <summary>Gives a word of the server; all are fetched when it is not known. Nothing is called when that fails.</summary>
    public Routine? GetWord(Action<string>? callback, string key)
    {
        GetOperationConfigure();
        if (allWord.TryGetValue(key, out var word))
        {
            callback?.Invoke(word);
            return null;
        }
        return Run(ToolKit.GetHttp(Http.help_getword, request =>
        {
            if (request.Status != 200 || request.Data is not { } words)
                return;
            foreach (var (name, text) in words.Texts)
                allWord[name] = text;
            FinishCXKTime = words.Int("FinishCXKTime", FinishCXKTime);
            callback?.Invoke(GetWordByKey(key));
        }));
    }

    /// <summary>A word that has been fetched; empty when there is none.</summary>
    public string GetWordByKey(string key) => allWord.GetValueOrDefault(key, "");

    public void GetOperationConfigure() => Run(ToolKit.GetHttp(Http.get_operation_configure, request =>
    {
        if (request.Status > 299 || request.Json is not { } reply)
            return;
        operationConfigure = reply;
        UORMgr.Instance1?.CheckData();
    }));

    public void GetAllWechet() => Run(ToolKit.GetHttp(Http.get_lesson_wechat, request =>
    {
        if (!request.Succeeded || request.Data is not { } list)
            return;
        wechat_list = list;
        wechat_dic = list.Items.GroupBy(person => person.Int("id")).ToDictionary(same => same.Key, same => same.First());
    }));

    /// <summary>Whom parents can write to about a teacher or a lesson; somebody in any case.</summary>
    public JsonData GetUserWechet(int id) =>
        wechat_dic.TryGetValue(id, out var person) ? person : JsonData.Parse(JsonData.Write(new wechatdata()))!;

    public void SetHttpCacheDic(string url, WebRequest request) => SetHttpCacheDic(url, request.Text, request.Status);

    public void SetHttpCacheDic(string url, string text, long code) =>
        HttpCacheDic[url] = new() { updateTime = Clock.Now.DateTime, receivetext = text, responseCode = code };

    /// <summary>A reply that was kept less than an hour ago.</summary>
    /// <param name="isclear">Forget it instead.</param>
    /// <param name="needold">An older one will do, once.</param>
    public HttpCache? CheckHttpCacheDic(string url, bool isclear, bool needold)
    {
        if (!HttpCacheDic.TryGetValue(url, out var kept))
            return null;
        if (!isclear && Clock.Now.DateTime - kept.updateTime < CacheLife)
            return kept;
        HttpCacheDic.Remove(url);
        return needold && !isclear ? kept : null;
    }

    /// <summary>Opens a web page in the system's browser; nothing else.</summary>
    public void OpenUrl(string url) => ZuzuApp.Settings.Display.OpenAddress(url);
}
