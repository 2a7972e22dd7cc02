using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Writes the pictures that the app makes, one at a time. When the disk refuses one, the user is told here and nowhere else.</summary>
public static class PictureFile
{
    private static readonly Lock Writing = new();

    /// <summary>Takes a picture over and writes it as PNG in the background; tells whether the file is there.</summary>
    public static void Write(SKImage picture, string path, Action<bool> done) => Engine.Current.Background(() =>
    {
        using (picture)
            return Task.FromResult(Write(Photos.Png(picture), path));
    }, done);

    public static bool Write(byte[] bytes, string path) => Try(() =>
    {
        lock (Writing)
            SafeFile.Write(path, bytes);
    });

    /// <summary>Puts a copy of a picture into a folder of the user, or nothing: a full disk would keep a part of it.</summary>
    public static bool Copy(string picture, string path) => Try(() =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            File.Copy(picture, path, overwrite: true);
        }
        catch (IOException)
        {
            File.Delete(path);
            throw;
        }
    });

    /// <summary>False when the disk refuses. Any thread may call this.</summary>
    private static bool Try(Action save)
    {
        try
        {
            save();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"a picture could not be saved: {error.Message}");
            Engine.Current.Post(static () => ShowTip.Instance.ShowMessageDelayHide("图片没有保存成功"));
            return false;
        }
    }
}
