using System.Text;
using MoonSharp.Interpreter;

namespace Zuzu;

/// <content>Where scripts lie: in bundles, or for those who write them in the app's folder.</content>
public sealed partial class LuaManager
{
    private static bool FromBundles => TestManager.Instance.LuaLoadType == LuaLoadType.加载线上资源文件;

    private static string LessonBundle =>
        (GameManager.Instance?.Worlds.Selected as CustomWorld)?.GetWorldBundleName() ?? "luadata_1a";

    /// <summary>Runs a script of the lesson that the child is in.</summary>
    public DynValue[] DoFile(string fileName, string chunkName, Table env) => DoFile(fileName, LessonBundle, chunkName, env);

    /// <summary>Runs a script that belongs to no lesson.</summary>
    public DynValue[] DoFile2(string fileName, string chunkName, Table env) => DoFile(fileName, Public, chunkName, env);

    /// <summary>The name of a script's text in its bundle, or its file in the app's folder; null when there is none.</summary>
    public string? FindFile(string fileName)
    {
        if (fileName == "")
            return "";
        if (FromBundles)
            return fileName.Replace('\\', '/').Split('/') is [_, .., var last] && last != "" ? last : null;

        var name = fileName.EndsWith(".lua", StringComparison.Ordinal) ? fileName : fileName + ".lua";
        if (Path.IsPathRooted(name))
            return name;
        var file = Path.Combine(ZuzuApp.Settings.DataFolder, "Lua", name);
        return File.Exists(file) ? file : null;
    }

    public byte[]? ReadFile(string fileName) => FindFile(fileName) is { } file && File.Exists(file) ? File.ReadAllBytes(file) : null;

    public string? ReadFileString(string fileName, string bundleName)
    {
        if (FindFile(fileName) is not { } name)
            return null;
        U.Log($"....{bundleName}");
        return ReadFileStringByPath(name, bundleName);
    }

    public string? ReadFileStringByPath(string path, string bundleName) => TrustedTexts.Read(bundleName, path);

    /// <summary>A text that is for the whole app: the start script or a module.</summary>
    internal string? ReadPublic(string name) => FromBundles ? ReadFileStringByPath(name, Public) : Text(ReadFile($"Public/{name}"));

    private DynValue[] DoFile(string fileName, string bundle, string chunkName, Table env)
    {
        var text = FromBundles ? ReadFileString(fileName, bundle) : Text(ReadFile(fileName));
        return Run(text ?? throw new FileNotFoundException($"There is no script {fileName}."), chunkName, env);
    }

    private static string? Text(byte[]? file) => file == null ? null : Encoding.UTF8.GetString(file);
}
