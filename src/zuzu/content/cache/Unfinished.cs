using Stage;

namespace Zuzu;

/// <summary>A file that comes in pieces. It bears another name until it is whole, so that half of it never counts.</summary>
internal static class Unfinished
{
    public static void Append(string file, byte[] piece, int length) => DiskTrouble.Try(() =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.AppendAllBytes(file, piece.AsSpan(0, length));
    });

    /// <summary>Puts a bundle into the cache if it is whole and of the current version; else it is thrown away.</summary>
    public static void Finish(string file, AbMd5Config bundle)
    {
        if (File.Exists(file) && Edition.OfFile(file) == bundle.AbVersion)
            SafeFile.Finish(file, Md5Manager.Instance.GetAbFullPath(bundle));
        Discard(file);
    }

    public static void Discard(string file)
    {
        if (File.Exists(file))
            File.Delete(file);
    }
}
