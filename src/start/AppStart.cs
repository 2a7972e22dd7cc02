using Stage;
using Zuzu;

namespace Start;

internal static class AppStart
{
    /// <summary>Starts the app as for everybody, or with any scene or template that there is.</summary>
    public static ZuzuApp Open(AppSettings settings, string? scene)
    {
        var app = new ZuzuApp(scene == null ? settings
            : settings with { ShippedBundle = Built.Find().WholeContent, ShippedFolder = settings.ShippedFolder });
        var library = app.Engine.Library;
        (settings.Display as WindowDisplay)?.SetIcon(library.Read("pictures/start/icon.png")!);
        if (scene == null)
            return app.Start();
        if (library.HasScene(scene) || library.FindTemplate(scene) is not { } template)
            return app.Start(scene);
        ZuzuApp.PutPaper();
        template.Copy();
        return app;
    }

    /// <summary>Shows a text message that came for a parent.</summary>
    public static void ShowMessage(string text) =>
        Engine.Current.Post(() => ShowTip.Instance.ShowPanelMessage(text, null, "短信", "知道了"));
}
