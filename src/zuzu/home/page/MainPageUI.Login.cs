using Stage;

namespace Zuzu;

/// <content>Looks whether what this device has is still good.</content>
public sealed partial class MainPageUI
{
    /// <summary>Scripts in a smaller file are of a version that the app no longer runs.</summary>
    public static int LUA_DATA_PUBLIC_DEL_SIZE = 22880;

    /// <summary>Deletes scripts that are out of date; the next start fetches new ones.</summary>
    private static void DropOldScripts()
    {
        var scripts = new DirectoryInfo(ZuzuApp.Settings.DataFolder).EnumerateFiles("luadata_public*").FirstOrDefault();
        if (scripts == null || scripts.Length >= LUA_DATA_PUBLIC_DEL_SIZE)
            return;
        scripts.Delete();
        ShowTip.Instance.ShowPanelMessage("本地资源已过时，已为您自动删除，请重启游戏获取最新资源", Engine.Quit, "资源异常", "退出");
    }
}
