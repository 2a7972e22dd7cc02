using System.Diagnostics;
using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>On a computer, pictures go to the user's own and are shown there; texts and addresses go to the clipboard.</summary>
public sealed class DesktopSharing(Display display, string pictures) : ISharing
{
    /// <summary>Nothing leaves the computer, so there is nobody to tell.</summary>
    public void PolicyAgreed()
    {
    }

    public void Picture(string file, ShareTarget target, Action<bool> done)
    {
        var time = Engine.Current.Clock.Now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
        var copy = Path.Combine(pictures, $"Zuzu {time}{Path.GetExtension(file)}");
        try
        {
            Directory.CreateDirectory(pictures);
            File.Copy(file, copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the picture could not be saved: {error.Message}");
            done(false);
            return;
        }
        ShowTip.Instance.ShowMessageDelayHide("图片已经保存好了");
        Show(copy);
        done(true);
    }

    public void Text(string text, ShareTarget target, Action<bool> done)
    {
        display.Clipboard = text;
        ShowTip.Instance.ShowMessageDelayHide("复制成功，可以发给朋友了");
        done(true);
    }

    public void Page(ShareContent page, ShareTarget target, Action<bool> done) =>
        Text($"{page.Title}\n{page.Text}\n{page.Url}", target, done);

    /// <summary>A computer without a program for pictures still has the picture.</summary>
    private static void Show(string picture)
    {
        try
        {
            using var viewer = Process.Start(new ProcessStartInfo(picture) { UseShellExecute = true });
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            Log.Error($"{picture} could not be shown: {error.Message}");
        }
    }
}
