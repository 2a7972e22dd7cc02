using System.Security.Cryptography;
using MoonSharp.Interpreter;
using Stage;

namespace Zuzu;

/// <summary>The one script environment of the run. At the start it lets the newest scripts repair the app.</summary>
public sealed partial class LuaManager : SingleFramework<LuaManager>
{
    private const string Public = "luadata_public";
    private const string StartScript = "NimboData";
    private const string ForgottenVersion = "ForgottenScripts";

    public Script luaEnv { get; } = new(CoreModules.Preset_SoftSandbox | CoreModules.LoadMethods);

    private static string PublicVersion => $"{Md5Manager.Instance.GetAbMd5Config(Public)?.AbVersion ?? -1}";

    /// <summary>Leaves out the start script of this version, which did not run through; the next start does without it.</summary>
    public static void ForgetScripts()
    {
        ZuzuApp.Preferences.Set(ForgottenVersion, PublicVersion);
        ZuzuApp.Preferences.Save();
        Md5Manager.Instance.DelLocalBadFile(Public);
    }

    public override void Init()
    {
        LuaTypes.Open();
        LuaGlobals.AddTo(luaEnv);
        luaEnv.Options.ScriptLoader = new LuaModules(this);
        luaEnv.Options.UseLuaErrorLocations = true;
        luaEnv.Options.DebugPrint = text => U.Log(text);
    }

    /// <summary>Runs the start script, which installs its patches, then the action. After an error or without a script the action does not run.</summary>
    public void UpdateLua(Action whenDone)
    {
        if (TestManager.Instance.HotfixSwitch == HotfixSwitch.开启 && ZuzuApp.Preferences.Text(ForgottenVersion) != PublicVersion)
            Repair();
        whenDone();
    }

    /// <summary>Runs a text in the environment of all scripts.</summary>
    [CodeOnly]
    public void setLua(string text) => Run(text, "chunk", luaEnv.Globals);

    /// <summary>Puts what a scene hands to its script into the script's table.</summary>
    public void InjectionToTable(Table env, IEnumerable<Injection> injections)
    {
        foreach (var injection in injections)
            if (injection.Given is { } given)
                env[injection.name] = given;
    }

    private void Repair()
    {
        try
        {
            setLua(ReadPublic(StartScript) ?? throw new FileNotFoundException($"The start script {StartScript} is missing."));
        }
        catch (CryptographicException error)
        {
            Log.Error(error.Message);
        }
        catch
        {
            // half a repair is worse than none
            PatchSlots.RemoveAll();
            throw;
        }
    }

    internal DynValue[] Run(string text, string chunkName, Table env)
    {
        var result = LuaFunction.Enter(() => luaEnv.DoString(text, env, chunkName));
        return result.Type == DataType.Tuple ? result.Tuple : [result];
    }
}
