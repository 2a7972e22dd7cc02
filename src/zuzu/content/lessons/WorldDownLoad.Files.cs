using Stage;

namespace Zuzu;

/// <content>One file after another.</content>
public sealed partial class WorldDownLoad
{
    private Queue<LessonFile> untried = [];
    private LessonFile? underWay;
    private Routine? fetching;

    /// <summary>Fetches the next file; when all were tried, the download ends.</summary>
    public void GotoDownFile()
    {
        if (!untried.TryDequeue(out var file))
            End();
        else if (file.Bundle is { } bundle)
            StartDownLoad(bundle, GotoDownFile);
        else
            StartNewDownLoad(file.Recording!, GotoDownFile);
    }

    /// <summary>Fetches one bundle, and calls back however that ends; not when it is stopped.</summary>
    public void StartDownLoad(AbMd5Config abConfig, Action? callBack) =>
        Begin(LessonFiles.Bundle(abConfig), hasCome => SetAllloadState(abConfig, hasCome), callBack);

    /// <summary>The same for a recording.</summary>
    public void StartNewDownLoad(ResourceData resdata, Action? callBack)
    {
        if (LessonFiles.Recording(resdata) is { } file)
            Begin(file, hasCome => resdata.IsDown = hasCome && Take(file), callBack);
        else
            callBack?.Invoke();
    }

    /// <summary>Notes how the transfer of a bundle has ended. One that has left no whole file has failed.</summary>
    public void SetAllloadState(AbMd5Config abConfig, bool state)
    {
        var file = LessonFiles.Bundle(abConfig);
        if (state)
            Unfinished.Finish(PiecesOf(file), abConfig);
        Md5Manager.Instance.Keep(abConfig, state && Take(file) ? abConfig.AbVersion : 0);
    }

    /// <summary>
    /// For a client that delivers in pieces: adds one to the file under way, which bears the lesson's tag meanwhile.
    /// </summary>
    public bool OnDataDownloaded(WebRequest? request, byte[] dataFragment, int dataFragmentLength)
    {
        if (underWay != null && request is not { IsHttpError: true })
            Unfinished.Append(PiecesOf(underWay), dataFragment, dataFragmentLength);
        return true;
    }

    /// <summary>
    /// Takes note of how much of the file under way has come; other files than bundles count by their listed size.
    /// </summary>
    public void OnDownloadProgress(WebRequest? request, long downloaded, long downloadLength) => arriving = underWay switch
    {
        { Bundle: not null } => downloaded,
        not null when downloadLength > 0 => downloaded * underWay.Size / downloadLength,
        _ => 0,
    };

    private string PiecesOf(LessonFile file) => Md5Manager.Instance.GetAbFullPath(
        file.Bundle?.AbPath ?? Path.GetRelativePath(ZuzuApp.Settings.DataFolder, file.Path).Replace('\\', '/'),
        $"P{Global.userInfo.CurrentClassId}W{WorldId}");

    private IEnumerator<Wait> BeginWithMissing()
    {
        yield return Wait.Frame;
        (fetching, untried) = (null, new(missing));
        GotoDownFile();
    }

    private void Begin(LessonFile file, Action<bool> note, Action? callBack)
    {
        fetching?.Stop();
        fetching = Engine.Start(Fetch(file, note, callBack), this);
    }

    private IEnumerator<Wait> Fetch(LessonFile file, Action<bool> note, Action? callBack)
    {
        using var download = file.Fetch();
        underWay = file;
        while (!download.Done)
        {
            if (AsksForCarrier())
                yield break;
            OnDownloadProgress(download, download.Length.Received, download.Length.Expected);
            Tell(WorldDownLoadState.Running);
            CheckNetSpeed();
            yield return Wait.Frame;
        }
        (fetching, underWay, arriving) = (null, null, 0);
        if (download.Error != "")
            Log.Error($"{Secrets.MaskAddress(download.Url)}: {download.Error}");
        note(download.Error == "");
        callBack?.Invoke();
    }

    /// <summary>Counts a file as present, if it is.</summary>
    private bool Take(LessonFile file)
    {
        if (file.IsThere && missing.RemoveAll(each => each.Path == file.Path) > 0)
            present += file.Size;
        return file.IsThere;
    }
}
