using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Loaders;

namespace Zuzu;

/// <summary>Finds what a script requires: the module a.b is the public text a/b.</summary>
internal sealed class LuaModules(LuaManager scripts) : IScriptLoader
{
    public string ResolveModuleName(string modname, Table globalContext) => modname.Replace('.', '/');

    public string ResolveFileName(string filename, Table globalContext) => filename;

    public object LoadFile(string file, Table globalContext) => LuaFunction.Guard(() =>
        scripts.ReadPublic(file) ?? throw new FileNotFoundException($"There is no module {file}."));
}
