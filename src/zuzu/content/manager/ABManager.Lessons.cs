namespace Zuzu;

/// <content>The downloads of lessons: one for the ordinary parts of each lesson, one for its challenges.</content>
public partial class ABManager
{
    private const long RoomToMention = 1L << 30;

    private readonly List<WorldDownLoad> allDownLoads = [];

    /// <summary>Left for scripts; whether a network that costs may be used, each download knows itself.</summary>
    public bool isAffirm4GDownLoad { get; set; }

    /// <summary>The download of a lesson, made when it is first asked for.</summary>
    public WorldDownLoad GetWorldDownLoad(int WorldNum, WorldInfo worlddata, LevelAbType abType)
    {
        var id = worlddata.worldData.Int("id");
        if (GetWorldDownLoad(id, abType) is { } known)
            return known;
        var holder = Scenes.Make($"Lesson {id}");
        holder.PutUnder(Object);
        var download = holder.Add<WorldDownLoad>();
        download.InitData(worlddata.worldData, worlddata.levelsData, WorldNum, abType);
        allDownLoads.Add(download);
        return download;
    }

    public WorldDownLoad? GetWorldDownLoad(int wid, LevelAbType abType) =>
        allDownLoads.Find(download => download.WorldId == wid && download.AbType == abType);

    /// <summary>Ends and forgets all downloads, because the child goes to another course.</summary>
    public void InitAllWorldDownLoad()
    {
        foreach (var download in allDownLoads)
            download.DelSceneObject();
        allDownLoads.Clear();
    }

    public void PausAllWorldDownLoad() => allDownLoads.ForEach(static download => download.Halt());

    /// <summary>Whether another lesson is being fetched.</summary>
    public bool GetWorldDownLoadIsLoad(int worldid, LevelAbType abType) =>
        allDownLoads.Exists(download => download.AbType == abType && download.WorldId != worldid && download.isLoad);

    /// <summary>Whether a file of the cache is a version of a bundle; known only for bundles without a dot in their name.</summary>
    public bool GetDelStatus(string fileName, string abpath) => !Path.GetFileName(abpath).Contains('.') && fileName.Split("version")[0] == abpath;

    /// <summary>The lesson of a number waits no longer; of the others, that which has waited first begins.</summary>
    public void CheckAllWorldDownLoad(int worldNum, LevelAbType type)
    {
        var waiting = allDownLoads.FindAll(download => download.AbType == type && download.WaitDown);
        waiting.Find(download => download.WorldNum == worldNum)?.WaitDown = false;
        waiting.Find(static download => download is { WaitDown: true, isPause: false })?.StartDownAllAbData();
    }

    /// <summary>Mentions once in a while that lessons take much room, until the user has heard enough of it.</summary>
    public void CheckAllDownCount()
    {
        if (allDownLoads.Where(download => download.isDone).Sum(download => download.adddownLength) > RoomToMention
            && ZuzuApp.Preferences.Text("donotTipDown") != "1")
            ShowTip.Instance.ShowMaskDel_Result();
    }
}
