using System.Text;
using System.Text.Json;
using Stage;

namespace Zuzu;

/// <summary>Lists files, and reads and writes texts and objects in the app's data folder.</summary>
public static class Func_FileHelper
{
    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    /// <summary>Adds the files of a folder to a list. Filters are lists with "|" between their parts; an empty one lets all pass.</summary>
    public static void GetAllFiles(
        string DirectoyPath, List<string> lstSaveFiles, bool getAll, string extension, string excludeExtension, string excludeDirectory)
    {
        if (Parts(excludeDirectory).Any(part => DirectoyPath.Contains(part, StringComparison.OrdinalIgnoreCase)))
            return;
        lstSaveFiles.AddRange(Directory.GetFiles(DirectoyPath).Where(file =>
            !Parts(excludeExtension).Any(ending => CheckExtension(file, "." + ending.ToLowerInvariant()))
            && (extension == "" || Parts(extension).Any(ending => CheckExtension(file, "." + ending)))));
        foreach (var folder in getAll ? Directory.GetDirectories(DirectoyPath) : [])
            GetAllFiles(folder, lstSaveFiles, getAll, extension, excludeExtension, excludeDirectory);
    }

    /// <summary>The files whose names occur more than once in a folder: the first under its name, the others under keys of their own.</summary>
    public static Dictionary<string, string> GetRepeatFiles(string DirectoyPath, List<string> lstSaveFiles, string extension, string excludeExtension)
    {
        lstSaveFiles.Clear();
        GetAllFiles(DirectoyPath, lstSaveFiles, getAll: true, extension, excludeExtension, "");
        var repeated = new Dictionary<string, string>();
        foreach (var same in lstSaveFiles.GroupBy(file => Path.GetFileName(file)).Where(same => same.Count() > 1))
        {
            repeated[same.Key] = same.First();
            foreach (var further in same.Skip(1))
                repeated[$"{same.First()}.{Guid.NewGuid()}"] = further;
        }
        return repeated;
    }

    /// <summary>The end of a path, from a part of it on.</summary>
    public static string GetRelativePath(string allPath, string relativePathTop) => allPath[allPath.IndexOf(relativePathTop, StringComparison.Ordinal)..];

    public static bool CheckIsExist(string filePath) => File.Exists(filePath);

    public static bool IsDirectoryAndExists(string path) => Directory.Exists(path);

    public static bool CheckExtension(string filePath, string extension) => Path.GetExtension(filePath) == extension;

    /// <summary>Replaces a file by a text; 0 when that went well, else -1.</summary>
    public static int WrittingText2File(string filePath, string content) => Try(() =>
    {
        SafeFile.Write(filePath, content);
        return 0;
    }, -1);

    /// <summary>The text of a file; empty when it cannot be read.</summary>
    public static string ReadingTextFromFile(string filePath) => Try(() => File.ReadAllText(filePath), "");

    /// <summary>
    /// The part of a path from "Assets" on, up to the next "Assets"; all of it when nothing stands before and behind.
    /// </summary>
    public static string DealFilePath2Assets(string filePath) =>
        filePath.Split("Assets", StringSplitOptions.RemoveEmptyEntries) is [_, var below, ..] ? "Assets" + below : filePath;

    /// <summary>The text of a file below the data folder; empty when it is not there.</summary>
    public static string ReadFromPersistentDataPath(string path, Encoding encoding) =>
        SafePath.InData(path) is var file && File.Exists(file) ? File.ReadAllText(file, encoding) : "";

    /// <summary>
    /// Writes a text into a folder that is there; what the encoding lacks is written as its replacement character.
    /// </summary>
    public static void WriteToPersistentDataPath(string content, string path, FileMode fileMode, Encoding encoding)
    {
        var file = SafePath.InDataFolderThatIsThere(path);
        var text = encoding.GetString(encoding.GetBytes(content));
        if (fileMode == FileMode.CreateNew && File.Exists(file))
            throw new IOException($"'{path}' is there already");
        if (fileMode is FileMode.Open or FileMode.Truncate && !File.Exists(file))
            throw new FileNotFoundException($"there is no '{path}'");
        if (fileMode == FileMode.Append)
            File.AppendAllText(file, text);
        else
            SafeFile.Write(file, text);
    }

    public static T? Read_T_FromPersistentDataPath<T>(string path, Encoding encoding) =>
        ReadFromPersistentDataPath(path, encoding) is { Length: > 0 } text ? JsonSerializer.Deserialize<T>(text, WithFields) : default;

    public static void Write_T_ToPersistentDataPath<T>(T content, string path, FileMode fileMode, Encoding encoding) =>
        WriteToPersistentDataPath(JsonSerializer.Serialize(content, WithFields), path, fileMode, encoding);

    private static string[] Parts(string list) => list.Split('|', StringSplitOptions.RemoveEmptyEntries);

    private static T Try<T>(Func<T> work, T otherwise)
    {
        try
        {
            return work();
        }
        catch (Exception error)
        {
            U.LogWarning(error.Message);
            return otherwise;
        }
    }
}
