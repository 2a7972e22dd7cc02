using MoonSharp.Interpreter;

namespace Zuzu;

/// <summary>The behaviour of one component, written as a script: its functions are called at the component's steps.</summary>
internal sealed class SceneScript
{
    private static readonly string[] steps =
        ["awake", "onenable", "start", "fixedupdate", "update", "lateupdate", "ondisable", "ondestroy"];

    private readonly Dictionary<string, Closure> functions = [];

    /// <summary>Runs a text, or else a file, in a table of its own where it finds what it is given, and then its "awake".</summary>
    public SceneScript(
        object self, string text, Action<Table> runFile, IEnumerable<Injection> injections, params (string Name, object? Value)[] neighbours)
    {
        var manager = LuaManager.Instance;
        var lua = manager.luaEnv;
        var env = new Table(lua) { MetaTable = new Table(lua) };
        env.MetaTable["__index"] = lua.Globals;
        env["self"] = self;
        manager.InjectionToTable(env, injections);
        foreach (var (name, value) in neighbours)
            env[name] = value;

        if (text != "")
            manager.Run(TrustedTexts.OfScene(text), "chunk", env);
        else
            runFile(env);
        foreach (var step in steps)
            if (env.RawGet(step)?.Function is { } function)
                functions[step] = function;
        Call("awake");
    }

    public void Call(string step)
    {
        if (functions.TryGetValue(step, out var function))
            function.Run();
    }
}
