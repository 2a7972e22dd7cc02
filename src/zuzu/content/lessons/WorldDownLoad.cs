using Stage;

namespace Zuzu;

/// <summary>Fetches what a lesson needs, one file after another. Of each kind one lesson is fetched at a time; the others wait.</summary>
public sealed class WorldDownLoad : Component
{
    private const double SecondsToJudge = 10;
    private const double SlowKilobytes = 50;

    private WorldInfo lesson = null!;
    private List<LessonFile> parts = [];
    private List<LessonFile> missing = [];
    private Routine? fetching;
    private LessonFile? underWay;
    private long present;
    private long arriving;
    private bool showNetTip;

    // when the speed was judged last, and what was there then
    private double judgedAt;
    private long judgedLength;

    public int WorldId { get; private set; }

    /// <summary>The place of the lesson in the course.</summary>
    public int WorldNum { get; private set; }

    /// <summary>Whether it is about the ordinary parts or the challenges.</summary>
    public LevelAbType AbType { get; private set; }

    /// <summary>Everything is on the device.</summary>
    public bool isDone { get; private set; }

    /// <summary>Files are being fetched.</summary>
    public bool isLoad { get; private set; }

    public bool isPause { get; private set; }

    /// <summary>Comes when another lesson is through.</summary>
    public bool WaitDown { get; internal set; }

    /// <summary>There is a newer edition than the one that was fetched before.</summary>
    public bool isNew { get; private set; }

    /// <summary>The user allowed this download over a network that costs.</summary>
    public bool isAffirm4GDownLoad { get; set; }

    /// <summary>Left for scripts.</summary>
    public bool IsIndependent { get; set; }

    /// <summary>Bytes that are on the device, of those in <see cref="addtotalDownLength"/>.</summary>
    public long adddownLength => present + arriving;

    public long addtotalDownLength { get; private set; }

    /// <summary>The lesson has content of this kind at all.</summary>
    public bool HaveClassResource => parts.Count > 0;

    internal void InitData(WorldInfo worlddata, int num, LevelAbType abType)
    {
        lesson = worlddata;
        WorldId = worlddata.worldData.Int("id");
        WorldNum = num;
        AbType = abType;
        calculateDownloadLength();
    }

    /// <summary>Looks what is on the device and what is missing; not while files are being fetched.</summary>
    public void calculateDownloadLength()
    {
        if (isLoad)
            return;
        parts = LessonFiles.Parts(lesson, AbType);
        missing = [.. parts.Concat(LessonFiles.Shared(lesson)).Where(file => !file.IsThere)];
        present = parts.Where(part => part.IsThere).Sum(part => part.Size);
        addtotalDownLength = present + missing.Where(file => !file.IsExtra).Sum(file => file.Size);
        isNew |= parts.Exists(part => part.Bundle is { AbLastVersion: > 0 } bundle && bundle.AbLastVersion != bundle.AbVersion);
        isDone = HaveClassResource && present == addtotalDownLength;
    }

    /// <summary>Fetches what is missing, or waits until no other lesson of the kind is being fetched.</summary>
    public void StartDownAllAbData()
    {
        if (isLoad)
            return;
        isPause = false;
        WaitDown = ABManager.Instance.GetWorldDownLoadIsLoad(WorldId, AbType);
        if (WaitDown)
            return;
        isLoad = showNetTip = true;
        (judgedAt, judgedLength) = (Clock.RealTime, adddownLength);
        fetching = Engine.Start(FetchMissing(), this);
    }

    /// <summary>Stops; a file that was under way is fetched from its start later. The next lesson that waits begins.</summary>
    public void PausDownLoadData()
    {
        Halt();
        ABManager.Instance.CheckAllWorldDownLoad(AbType);
    }

    /// <summary>Makes way for the next lesson that waits; a download that is not running stays as it is.</summary>
    public void WaitDownLoadData()
    {
        if (isLoad)
            Halt();
        ABManager.Instance.CheckAllWorldDownLoad(AbType);
    }

    public void GoOnDownLoadData() => StartDownAllAbData();

    /// <summary>Takes the lesson's own parts off the device; what others share stays.</summary>
    public void DelAllDownLoadData()
    {
        PausDownLoadData();
        foreach (var part in parts)
        {
            File.Delete(part.Path);
            part.Bundle!.AbLastVersion = 0;
        }
        Md5Manager.Instance.SaveLocalAbConfig();
        isPause = isNew = false;
        calculateDownloadLength();
    }

    /// <summary>The bundle with the scripts of the lesson's stage.</summary>
    public string GetWorldBundleName() => LessonFiles.GetWorldBundleName(lesson);

    /// <summary>
    /// For a client that delivers in pieces: adds one to the file under way, which bears the lesson's tag meanwhile.
    /// </summary>
    public bool OnDataDownloaded(byte[] dataFragment, int dataFragmentLength)
    {
        if (underWay == null)
            return true;
        var path = underWay.Bundle?.AbPath ?? Path.GetRelativePath(ZuzuApp.Settings.DataFolder, underWay.Path).Replace('\\', '/');
        var unfinished = Md5Manager.Instance.GetAbFullPath(path, $"P{Global.userInfo.CurrentClassId}W{WorldId}");
        Directory.CreateDirectory(Path.GetDirectoryName(unfinished)!);
        File.AppendAllBytes(unfinished, dataFragment.AsSpan(0, dataFragmentLength));
        return true;
    }

    /// <summary>
    /// Takes note of how much of the file under way has come; other files than bundles count by their listed size.
    /// </summary>
    public void OnDownloadProgress(long downloaded, long downloadLength) => arriving = underWay switch
    {
        { Bundle: not null } => downloaded,
        not null when downloadLength > 0 => downloaded * underWay.Size / downloadLength,
        _ => 0,
    };

    public void DelSceneObject() => Object.Remove();

    protected override void OnCreated() => Nimbo_Messager.Instance.AddListener<WorldDownLoadState>(OnWorldDownLoadState);

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<WorldDownLoadState>(OnWorldDownLoadState);

    internal void Halt()
    {
        isLoad = WaitDown = false;
        isPause = true;
        (underWay, arriving) = (null, 0);
        fetching?.Stop();
    }

    /// <summary>When the ordinary parts of a lesson fail, its challenges stop too, and the other way round.</summary>
    private bool OnWorldDownLoadState(BaseMessage message)
    {
        if (message is not WorldDownLoadState state || state.WorldId != WorldId)
            return false;
        if (state.Progress == WorldDownLoadState.Failed && isLoad)
            Halt();
        return true;
    }

    private IEnumerator<Wait> FetchMissing()
    {
        yield return Wait.Frame;
        foreach (var file in missing.ToList())
        {
            using var download = file.Fetch();
            underWay = file;
            while (!download.Done)
            {
                if (AsksForCarrier())
                    yield break;
                OnDownloadProgress(download.Length.Received, download.Length.Expected);
                Tell(WorldDownLoadState.Running);
                CheckNetSpeed();
                yield return Wait.Frame;
            }
            (underWay, arriving) = (null, 0);
            if (download.Error == "")
                Take(file);
            else
                Log.Error($"{Secrets.MaskAddress(download.Url)}: {download.Error}");
        }
        End();
    }

    private void Take(LessonFile file)
    {
        missing.Remove(file);
        present += file.Size;
        if (file.Bundle is { } bundle)
            Md5Manager.Instance.Keep(bundle, bundle.AbVersion);
    }

    private void End()
    {
        isLoad = false;
        isDone = missing.Count == 0;
        isPause = !isDone;
        if (isDone)
            isNew = false;
        else
            Fail();
        Tell(isPause ? WorldDownLoadState.Failed : WorldDownLoadState.Complete);
        ABManager.Instance.CheckAllWorldDownLoad(AbType);
    }

    private void Fail()
    {
        if (Scenes.Active.Name == "MainPage")
            ShowTip.Instance.ShowPanelMessage("网络状态不稳定哦,重新下载试试吧", null, "提示信息", "知道了");
        calculateDownloadLength();
    }

    /// <summary>Stops and asks when the network has become one that costs.</summary>
    private bool AsksForCarrier()
    {
        if (isAffirm4GDownLoad || Global.setting.isNetDownload || ZuzuApp.Settings.Network() != NetworkKind.Carrier)
            return false;
        isLoad = false;
        isPause = true;
        (underWay, arriving) = (null, 0);
        ShowTip.Instance.ShowPanelGetResult("检测当前网络状态切换为4G网络,是否暂停当前下载任务?", ContinueDownload, StopDownload, "下载提醒", "继续下载", "取消下载");
        return true;
    }

    public void ContinueDownload()
    {
        StopDownload();
        isAffirm4GDownLoad = true;
        StartDownAllAbData();
    }

    public void StopDownload()
    {
        ABManager.Instance.PausAllWorldDownLoad();
        Nimbo_Messager.Instance.TriggerMessage(new WorldPauseLoad(WorldId));
    }

    /// <summary>Asks whether to stop a slow download: once for each start, and only on the page of a chapter.</summary>
    private void CheckNetSpeed()
    {
        var seconds = Clock.RealTime - judgedAt;
        if (seconds < SecondsToJudge)
            return;
        var kilobytesPerSecond = (adddownLength - judgedLength) / 1024.0 / seconds;
        (judgedAt, judgedLength) = (Clock.RealTime, adddownLength);
        if (kilobytesPerSecond >= SlowKilobytes || !showNetTip || !WorldsPager.isSimpleShow())
            return;
        showNetTip = false;
        ShowTip.Instance.ShowPanelGetResult("网络异常,请检查网络设置", () =>
        {
            PausDownLoadData();
            Nimbo_Messager.Instance.TriggerMessage(new WorldPauseLoad(WorldId));
        }, null, "提示信息", "停止下载", "继续下载");
    }

    private void Tell(float progress) => Nimbo_Messager.Instance.TriggerMessage(new WorldDownLoadState(WorldId, progress));
}
