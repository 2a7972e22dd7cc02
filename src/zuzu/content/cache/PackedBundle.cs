using Stage;

namespace Zuzu;

/// <summary>Opens packed bundles, all but the program's own. Each is read through first, and a damaged one is as good as none.</summary>
internal static class PackedBundle
{
    /// <summary>
    /// The bundle in a file; null when it is not there or damaged. A damaged one that was downloaded is deleted, and so fetched
    /// again. Any thread may call this.
    /// </summary>
    public static Shelf? Open(string file)
    {
        if (!File.Exists(file))
            return null;
        var bundle = Check(file, () => Shelf.Zip(file));
        if (bundle == null && file.StartsWith(ZuzuApp.Settings.DataFolder, StringComparison.Ordinal))
            DiskTrouble.Try(() => File.Delete(file));
        return bundle;
    }

    /// <summary>The bundle in some bytes; null when they are damaged or none.</summary>
    public static Shelf? Open(string name, byte[] packed) => Check(name, () => Shelf.Zip(name, packed));

    /// <summary>A damaged file may fail in any way: what it says of itself is wrong.</summary>
    private static Shelf? Check(string name, Func<Shelf> open)
    {
        Shelf? bundle = null;
        try
        {
            bundle = open();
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
