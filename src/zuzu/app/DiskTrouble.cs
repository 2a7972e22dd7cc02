using Stage;

namespace Zuzu;

/// <summary>Tells parents that nothing can be saved, and where. Once in a run: what is not written now is tried again later.</summary>
public static class DiskTrouble
{
    public const string Title = "无法保存";

    private static bool told;

    public static string Explain(string folder) => $"磁盘已满，或者这个文件夹不能写入，学习记录无法保存：\n{Path.GetFullPath(folder)}";

    /// <summary>Writes something; when the disk refuses, parents are told instead of the caller.</summary>
    public static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell(error);
        }
    }

    /// <summary>Any thread may call this.</summary>
    public static void Tell(Exception error)
    {
        Log.Error($"the disk takes nothing: {error.Message}");
        Engine.Current?.Post(static () =>
        {
            if (!told)
                Show(Title, Explain(Path.GetDirectoryName(ZuzuApp.Settings.DataFolder)!));
            told = true;
        });
    }

    /// <summary>A message for parents in front of everything else, also of the numbered errors that the trouble causes.</summary>
    public static void Show(string title, string text, Action? then = null)
    {
        var page = Engine.Current.Library.Template("Tips/trouble").Copy();
        page.KeepAcrossScenes();
        page.Get<TipPanel>()!.Ask(title, text, () =>
        {
            page.Remove();
            then?.Invoke();
        });
    }
}
