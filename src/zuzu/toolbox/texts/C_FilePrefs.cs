using System.Text;

namespace Zuzu;

/// <summary>Keeps texts and objects from run to run, each in a file that is named like its key.</summary>
public sealed class C_FilePrefs : SingleFramework<C_FilePrefs>
{
    public const string prefixKey = "/cache_prefs/";

    private const string Illegal = "\\/:*?\"<>|,";

    private static readonly Encoding defaultEncoding = Encoding.UTF8;

    public override void Init() => InitInfo();

    public void InitInfo() => Directory.CreateDirectory(SafePath.InData(prefixKey));

    /// <summary>True, or an error.</summary>
    public static bool CheckKeyIsLegitimate(string inputKey) => inputKey.Trim(' ', '.') != "" && !inputKey.Any(Illegal.Contains)
        ? true
        : throw new ArgumentException($"the keys of the cache must not contain illegal characters: '{inputKey}'");

    public void SetString(string key, string content) =>
        Func_FileHelper.WriteToPersistentDataPath(content, FileOf(key), FileMode.OpenOrCreate, defaultEncoding);

    /// <summary>Empty for a key that was never written.</summary>
    public string GetString(string key) => Func_FileHelper.ReadFromPersistentDataPath(FileOf(key), defaultEncoding);

    public void SetTObject<T>(string key, T content) =>
        Func_FileHelper.Write_T_ToPersistentDataPath(content, FileOf(key), FileMode.OpenOrCreate, defaultEncoding);

    /// <summary>Nothing for a key that was never written.</summary>
    public T? GetTObject<T>(string key) => Func_FileHelper.Read_T_FromPersistentDataPath<T>(FileOf(key), defaultEncoding);

    private static string FileOf(string key)
    {
        CheckKeyIsLegitimate(key);
        return prefixKey + key;
    }
}
