using Stage;

namespace Zuzu;

/// <content>The pages behind the other three cards, and what they need of this one while it is hidden.</content>
public sealed partial class OnePartsPager
{
    /// <summary>The child went straight on to the little teacher; the mascot greets it when it comes back.</summary>
    private bool isGuideOwed;

    public void Open_item_2() => MakeWayFor(ImTeacherPager.simpleShow);

    public void Open_item_3() => MakeWayFor(ReportPager.simpleShow);

    public void Open_item_4() => MakeWayFor(LearnBookPager.simpleShow);

    /// <summary>The web page with the mascot's explanation and the child's recordings.</summary>
    public void OpenExplanations()
    {
        audioSource.Stop();
        WebviewUI.Instance.OpenWebviewWithRectobj(WebAddress.With(Http.Page("/ExcellentVoice"),
            WebAddress.UserId, ("world_num", select_world.number), ("price_id", Global.userInfo.CurrentClassId), WebAddress.App));
    }

    /// <summary>
    /// A sound of the picture host, fetched once. A take of this device is found under the path that it has there.
    /// </summary>
    /// <param name="actionResult">Not called when it cannot be had; the child is told instead.</param>
    public void LoadHttpAudioClip(string url, string audiopath, Action<Clip> actionResult)
    {
        var path = audiopath.TrimStart('/');
        // none of the app's own files is named like a sound
        if (Path.GetExtension(path) is not (".wav" or ".mp3" or ".ogg")
            || SafePath.Below(ZuzuApp.Settings.DataFolder, path) is not { } file)
            SayNoSound();
        else if (Array.Find([file, ABManager.SoundFile(path)], File.Exists) is { } kept)
            Read(kept, clip =>
            {
                if (clip != null)
                    actionResult(clip);
                else
                    Fetch();
            });
        else
            Fetch();

        void Fetch() => Run(FetchSound($"{url}/{path}", file, actionResult));
    }

    /// <summary>The sound in a file of the device, or at an address of the web; nothing comes when it is none.</summary>
    public void GetAudioClip(string url, Action<Clip> actionResult)
    {
        var file = url.Replace("file://", "");
        if (url.StartsWith("http", StringComparison.Ordinal))
            Nimbo_WebRequest.Instance.GetAudioClip(url, HandOver);
        else
            Read(file, HandOver);

        void HandOver(Clip? clip)
        {
            if (clip != null && !Removed)
                actionResult(clip);
        }
    }

    /// <summary>Starts a routine that goes on while this page is hidden, and ends with its scene.</summary>
    internal void Run(IEnumerator<Wait> routine) => Engine.Start(routine, MainPartsControl.Instance);

    /// <summary>Back from another page, which may have earned something.</summary>
    protected override void OnShown()
    {
        if (!isoverGuide)
            return;
        customFunction.SetLevelEnergy();
        OverGuide();
        if (isGuideOwed)
            Guide();
        isGuideOwed = false;
    }

    /// <summary>A free lesson has no records to wait for.</summary>
    protected override void OnFirstFrame()
    {
        if (IsFreelessons)
            OpenTeacherIfAsked();
    }

    /// <summary>The handler gets null when there is no sound in the file.</summary>
    private void Read(string file, Action<Clip?> then) =>
        Engine.Background(() => Task.FromResult(SafeFile.Read(file) is { } bytes ? Clip.Decode(Path.GetFileName(file), bytes) : null), then, this);

    private static void SayNoSound() => ShowTip.Instance.ShowPanelMessage("当前网络不佳,音频加载失败!", null, "提示信息", "知道了");

    private void OpenTeacherIfAsked()
    {
        if (!Global.IsFastOpenTea)
            return;
        Global.IsFastOpenTea = false;
        ShowTip.Instance.EndWaiting();
        Open_item_2();
    }

    private void MakeWayFor(Action<SceneObject?, SceneObject?, float> showPage)
    {
        isoverGuide = true;
        hide();
        showPage(Object.Parent, null, 1);
    }

    private IEnumerator<Wait> FetchSound(string address, string file, Action<Clip> then)
    {
        using var download = ABManager.FetchSound(address, file);
        ShowTip.Instance.ShowCellLoadingobj();
        try
        {
            yield return Wait.Until(() => download.Done);
        }
        finally
        {
            ShowTip.Inst?.EndWaiting();
        }
        if (download.Error == "")
            GetAudioClip(file, then);
        else
            SayNoSound();
    }
}
