using Stage;

namespace Zuzu;

/// <content>Leads from the loading scene to the next one.</content>
public partial class ABManager
{
    /// <summary>The scenes that come with the program; all others come in a bundle that is named like the scene.</summary>
    private static readonly HashSet<string> levelNames =
    [
        "Part_try_study", "Part_try_study_M", "NimboWorld", "LC_Hall", "Game_Parkour", "MainPage", "LoginScene", "MonsterHouse", "MainParts",
        "VavarAvur", "ParentsArea", "loading", "LoadingPage",
    ];

    private Shelf? sceneBundle;

    /// <summary>Loads the scene that <see cref="ToolKit.loadName"/> names; without its content the child goes back to where it chose it.</summary>
    public void FastLoadScene()
    {
        var scene = ToolKit.loadName;
        Tell(0, "加载学习文件中...");
        if (levelNames.Contains(scene))
            Engine.Start(Load(scene), this);
        else if (Md5Manager.Instance.GetAbMd5Config(scene) is { } bundle && !Md5Manager.Instance.CheckLocalOldFileNeedDel(bundle))
            LoadFromBundle(scene, bundle);
        else
            remindDown();
    }

    /// <summary>Closes the bundle of the scene that was left.</summary>
    public void UnLoadAllAb()
    {
        if (sceneBundle != null)
            Library.Remove(sceneBundle);
        sceneBundle = null;
    }

    private void LoadFromBundle(string scene, AbMd5Config bundle)
    {
        sceneBundle = OpenFile(Md5Manager.Instance.GetAbFullPath(bundle));
        if (sceneBundle != null)
            Library.Add(sceneBundle);
        if (Library.HasScene(scene))
            Engine.Start(Load(scene), this);
        else
            DropBadBundle(scene);
    }

    private IEnumerator<Wait> Load(string scene)
    {
        var load = Scenes.LoadInBackground(scene);
        while (!load.Done)
        {
            Tell(load.Progress, "加载内容文件中...");
            yield return Wait.Frame;
        }
        if (load.Failed && !levelNames.Contains(scene))
            DropBadBundle(scene);
    }

    /// <summary>The lesson is offered for a fresh download, and the child goes back.</summary>
    private void DropBadBundle(string scene)
    {
        UnLoadAllAb();
        Md5Manager.Instance.DelLocalBadFile(scene);
        MarkSelectedLesson();
        GoBack();
    }

    /// <summary>Says that the lesson has to be downloaded, and goes back to where that can be done.</summary>
    private void remindDown()
    {
        var (text, sound) = MarkSelectedLesson()
            ? ("课程资源下载失败，请切换网络并重新下载课程资源", "downloadtip2")
            : ("下一集还没有下载,先下载才能看哟!", "downloadtip");
        ShowTip.Instance.ShowMessageDelayHide(text);
        AudioManager.Instance.PlayUIAudio(Library.Clip($"voice/Audio/{sound}"), AudioUIType.basics, 1);
        GoBack();
    }

    /// <summary>Has the selected lesson offered for a fresh download; false when none is selected.</summary>
    private static bool MarkSelectedLesson()
    {
        if (GameManager.Instance?.Worlds.Selected is not CustomWorld lesson)
            return false;
        Global.DelWorldId = $"{lesson.id}";
        return true;
    }

    private void GoBack()
    {
        GlobalFunManager.isPartToWorld = true;
        WorldNameBroadcastUI.simpleHide();
        if (!LoadingScene.isSimpleShow())
            LoadingScene.simpleShow();
        Engine.Start(Load(ToolKit.PartShowType == LevelAbType.Monster ? "MonsterHouse" : "MainPage"), this);
    }

    private static void Tell(float progress, string text) => Nimbo_Messager.Instance.TriggerMessage(new LevelLoadMessage(progress, text));
}
