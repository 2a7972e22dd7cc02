using MoonSharp.Interpreter;

namespace Zuzu;

/// <summary>The behaviour of one component, written as a script: its functions are called at the component's steps.</summary>
internal sealed class SceneScript
{
    private static readonly string[] steps =
        ["awake", "onenable", "start", "fixedupdate", "update", "lateupdate", "ondisable", "ondestroy"];

    private readonly Dictionary<string, Closure> functions = [];

    /// <summary>Runs a script in a table of its own, where it finds what it is given, and then its "awake".</summary>
    public SceneScript(object self, IEnumerable<Injection> injections, Action<Table> run, params (string Name, object? Value)[] neighbours)
    {
        var lua = LuaManager.Instance.luaEnv;
        var env = new Table(lua) { MetaTable = new Table(lua) };
        env.MetaTable["__index"] = lua.Globals;
        env["self"] = self;
        LuaManager.Instance.InjectionToTable(env, injections);
        foreach (var (name, value) in neighbours)
            env[name] = value;

        run(env);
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
