using Stage;

namespace Zuzu;

/// <summary>Opens packed bundles, all but the program's own. Each is read through first, and a damaged one is as good as none.</summary>
internal static class PackedBundle
{
    /// <summary>
    /// The bundle in a file; null when it is not there, cannot be read now or is damaged. Only a damaged one that was downloaded is
    /// deleted, and so fetched again. Any thread may call this.
    /// </summary>
    public static Shelf? Open(string file)
    {
        if (SafeFile.Read(file) is not { } packed)
            return null;
        var bundle = Open(Path.GetFileNameWithoutExtension(file), packed);
        if (bundle == null && file.StartsWith(ZuzuApp.Settings.DataFolder, StringComparison.Ordinal))
            DiskTrouble.Try(() => File.Delete(file));
        return bundle;
    }

    /// <summary>The bundle in some bytes; null when they are damaged or none. Damage may show in any way.</summary>
    public static Shelf? Open(string name, byte[] packed)
    {
        Shelf? bundle = null;
        try
        {
            bundle = Shelf.Zip(name, packed);
            bundle.Check();
            return bundle;
        }
        catch (Exception error)
        {
            Log.Error($"{name} is damaged: {error.Message}");
            bundle?.Dispose();
            return null;
        }
    }
}
