using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The app from its first to its last frame. Whoever made it runs the frames and shows them.</summary>
public sealed class ZuzuApp : IDisposable
{
    internal const string PreferencesFile = "preferences.json";

    public ZuzuApp(AppSettings settings)
    {
        Settings = settings;
        Preferences = new Preferences(Path.Combine(settings.DataFolder, PreferencesFile)) { Attempt = DiskTrouble.Try };
        Engine = new Engine(new Engine.Settings
        {
            Shape = settings.Shape,
            Shelves = [File.Exists(settings.ShippedBundle) ? Shelf.Zip(settings.ShippedBundle) : Shelf.Folder(settings.ShippedBundle)],
            Components = [typeof(ZuzuApp).Assembly],
            Now = settings.Now,
            Mixer = settings.Mixer,
            Browser = settings.Browser,
            Development = settings.Development,
            OnError = settings.OnError ?? Log.Exception,
        });
    }

    public static AppSettings Settings { get; private set; } = null!;

    /// <summary>The device's store: identity, consent, versions.</summary>
    public static Preferences Preferences { get; private set; } = null!;

    public Engine Engine { get; }

    private SoundSource? touches;

    /// <summary>Begins with the first scene, once it can be read who plays here, and what that child has.</summary>
    public ZuzuApp Start(string scene = "LoadingPage")
    {
        Engine.Input.PlaySound = clip => (touches.Live() ?? MakeTouches()).PlayOnce(clip);
        if (Preferences.TryRead() && PreferencesFactory.Load())
        {
            Engine.Scenes.Load(scene);
            return this;
        }
        PutPaper();
        DiskTrouble.Show("无法读取", "现在读不到学习记录，\n可能有别的程序正在使用它。\n请稍等一下，再点“知道了”。", () => Start(scene));
        return this;
    }

    /// <summary>An empty page, behind what is shown alone.</summary>
    public static void PutPaper()
    {
        var paper = Engine.Current.Scenes.Make("Paper");
        (paper.AnchorMin, paper.AnchorMax) = (Vector2.Zero, Vector2.One);
        paper.Add<Picture>().Ink = SKColor.Parse("#FFF9EA");
    }

    /// <summary>Lets presses be heard, in every scene and across their change.</summary>
    private SoundSource MakeTouches()
    {
        var place = Engine.Scenes.Make("Touches");
        place.KeepAcrossScenes();
        return touches = place.Add<SoundSource>();
    }

    public void Dispose()
    {
        // what is being unpacked may finish, so that nobody still writes to the data folder afterwards
        SpinWait.SpinUntil(static () => BankLoom.numThreads == 0, TimeSpan.FromSeconds(10));
        Engine.Dispose();
        Preferences.Save();
    }
}
