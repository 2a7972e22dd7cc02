using Stage;

namespace Zuzu;

/// <content>Fetches what the start needs, one bundle after another.</content>
public partial class ABManager
{
    /// <summary>No table of bundles, or a bundle of the start that is in no table.</summary>
    private const int NotListed = 409;

    /// <summary>The connection broke while a bundle was fetched.</summary>
    private const int BrokenOff = 405;

    /// <summary>A bundle comes more slowly than <see cref="SlowKilobytes"/> a second.</summary>
    private const int Slow = 430;
    private const double SlowKilobytes = 20;
    private const double SecondsToJudge = 2.5;

    /// <summary>Fetches what the start lacks, and tells how far it is with <see cref="GameManagerLoadMessage"/>.</summary>
    public void PreLoadAbData()
    {
        U.Log($"正在更新资源======{ConfigList.Count}");
        if (ConfigList.Count == 0)
        {
            ErrorUI.Instance.SetMsg(NotListed, true);
            return;
        }
        var missing = new List<AbMd5Config>();
        foreach (var row in ConfigList.Where(row => row.AbPriority < 0 && row.AbName != "newintropage"))
        {
            if (Md5Manager.Instance.GetAbMd5Config(row.AbPath) is not { } bundle)
            {
                ErrorUI.Instance.SetMsg(NotListed, true);
                return;
            }
            if (Md5Manager.Instance.CheckLocalOldFileNeedDel(bundle) && !TakeShipped(bundle) && !missing.Contains(bundle))
                missing.Add(bundle);
        }
        LoadingPage.Inst?.LoadText.Text = "正在更新资源, 请稍候...";
        Engine.Start(FetchForStart(missing), this);
    }

    /// <summary>Takes the copy that came with the program, if it is of the current version.</summary>
    private static bool TakeShipped(AbMd5Config bundle)
    {
        var shipped = ShippedFile(bundle);
        if (!File.Exists(shipped) || Edition.OfFile(shipped) != bundle.AbVersion)
            return false;
        SafeFile.Write(Md5Manager.Instance.GetAbFullPath(bundle), File.ReadAllBytes(shipped));
        Md5Manager.Instance.Keep(bundle, bundle.AbVersion);
        return true;
    }

    /// <summary>A bundle that the server does not have is left out and fetched when it is needed; a broken connection ends the start.</summary>
    private IEnumerator<Wait> FetchForStart(List<AbMd5Config> missing)
    {
        var total = missing.Sum(bundle => (float)bundle.AbSize);
        var before = 0f;
        foreach (var bundle in missing)
        {
            // the first address streams, the second one is the plain file
            foreach (var address in new[] { $"{GetFileUpLoadPath1}{bundle.AbPath}aaa", GetFileUpLoadPath1 + bundle.AbPath })
            {
                using var download = Fetch(bundle, address);
                yield return Wait.For(Engine.Start(Follow(download, received => (before + received * bundle.AbSize) / total, bundle), this));
                if (download.IsNetworkError)
                {
                    ErrorUI.Instance.SetMsg(BrokenOff, PreLoadAbData);
                    yield break;
                }
                if (download.Error == "")
                {
                    Md5Manager.Instance.Keep(bundle, bundle.AbVersion);
                    break;
                }
                Log.Error($"{address}: {download.Error}");
            }
            before += bundle.AbSize;
        }
        QuestionBank.Instance.InitQIdsBank();
        Nimbo_Messager.Instance.TriggerMessage(new GameManagerLoadMessage(1));
    }

    /// <summary>Tells the progress until a download is done, and warns when it takes too long.</summary>
    private static IEnumerator<Wait> Follow(WebRequest download, Func<float, float> progress, AbMd5Config bundle)
    {
        var begun = Clock.RealTime;
        var warned = false;
        while (!download.Done)
        {
            Nimbo_Messager.Instance.TriggerMessage(new GameManagerLoadMessage(MathF.Min(progress(download.Progress), 0.999f)));
            var seconds = Clock.RealTime - begun;
            var slow = seconds > SecondsToJudge && download.Progress * bundle.AbSize / 1024 / seconds < SlowKilobytes;
            if (slow && !warned)
                ErrorUI.Instance.SetMsg(Slow, false);
            else if (warned && !slow)
                ErrorUI.Instance.CallOffMsgTip(Slow);
            warned = slow;
            yield return Wait.Frame;
        }
        if (warned)
            ErrorUI.Instance.CallOffMsgTip(Slow);
    }
}
