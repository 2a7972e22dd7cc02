using Stage;

namespace Zuzu;

/// <summary>
/// What belongs to the child who is here. Whoever brings another one, or takes this one away, sets
/// <see cref="MainUserInfo.UID"/> and nothing else: its setter has the things changed here.
/// </summary>
internal static class Belongings
{
    /// <summary>Of the device's store this is the computer's, as long as one child follows another. Everything else is the child's.</summary>
    private static readonly string[] OfTheComputer =
    [
        AgreementTip.Key, "SetDeviceactivate", "PlayerFirstLoading", "ForgottenScripts",
        "NimboConfigVersions", "LocalAbMd5Config_New", "LocalABConfig26", "world_data_path", "world_data_doubted",
    ];

    /// <summary>In the data folder: photos, cards and recordings, and what was set aside of the device's store.</summary>
    private static string[] Files =>
        ["IconCutT.jpg", "ScreenShotIcon.png", "myphoto", "sharetexture", Http.RecordDirname, ZuzuApp.PreferencesFile + ".broken"];

    /// <summary>Where a file's part about a child who has left waits for it. An id may hold anything, so its digest names the file.</summary>
    public static string Waiting(string file, string child) => $"{file}-{Sha256Tool.Sha256(child)}";

    /// <summary>
    /// One child leaves, another comes; either may be nobody. Progress and answers that were not sent yet stay under the id of the
    /// one who leaves, if it can come back by a login, and those of the one who comes are taken up again.
    /// </summary>
    public static void ChangeHands(string from, string to)
    {
        if (from != "" && !Global.userInfo.IsRegister)
            DataManager.Instance.ForgetUnsent();
        PreferencesFactory.Save();
        if (from != "")
            ZuzuApp.Preferences.DeleteAll(but: to == "" ? [] : OfTheComputer);
        ZuzuApp.Preferences.Set("UID", to);
        PreferencesFactory.DeleteAll();
        PreferencesFactory.Load();
        PreferencesFactory.Save();

        if (from != "")
            DiskTrouble.Try(() => DeleteFiles(from));
        foreach (var memory in Engine.Current.Scenes.All<IChildsMemory>())
            memory.ForgetChild();
        if (to != "")
            DataManager.Instance.FetchChild();
    }

    private static void DeleteFiles(string child)
    {
        MediaCache.Clear(named: child);
        foreach (var path in Files.Select(static file => Path.Combine(ZuzuApp.Settings.DataFolder, file)))
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
            else
                File.Delete(path);
    }
}
