using System.IO.Compression;
using System.Text;
using Stage;

namespace Zuzu;

/// <summary>Unpacks archives that were downloaded.</summary>
public static class ZipUtility
{
    /// <summary>Unpacks an archive into a folder. False if a part of it could not be unpacked; what came before it stays.</summary>
    /// <remarks>A file goes only into a folder that is there or that the archive names before it, and never outside the target.</remarks>
    public static bool UnZip(string FileToUpZip, string ZipedFolder)
    {
        if (!File.Exists(FileToUpZip))
        {
            Log.Error("UnZip Is Not Exists !!");
            return false;
        }
        var target = Directory.CreateDirectory(ZipedFolder).FullName.TrimEnd('/', '\\') + Path.DirectorySeparatorChar;
        try
        {
            using var archive = ZipFile.Open(FileToUpZip, ZipArchiveMode.Read, Encoding.UTF8);
            foreach (var entry in archive.Entries)
                if (entry.FullName != "")
                    Unpack(entry, target);
            return true;
        }
        catch (Exception error)
        {
            Log.Info($"UnZip Exception : {error.Message}");
            return false;
        }
    }

    private static void Unpack(ZipArchiveEntry entry, string target)
    {
        var path = Path.GetFullPath(target + entry.FullName);
        if (Path.IsPathRooted(entry.FullName) || !path.StartsWith(target, StringComparison.Ordinal))
            throw new InvalidDataException($"'{entry.FullName}' lies outside the folder");
        if (entry.FullName[^1] is '/' or '\\')
            Directory.CreateDirectory(path);
        else if (!Directory.Exists(Path.GetDirectoryName(path)))
            throw new DirectoryNotFoundException($"there is no folder for '{entry.FullName}'");
        else
            SafeFile.Write(path, file =>
            {
                using var contents = entry.Open();
                contents.CopyTo(file);
            });
    }
}
