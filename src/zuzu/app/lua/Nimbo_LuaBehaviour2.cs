using MoonSharp.Interpreter;
using Stage;

namespace Zuzu;

/// <summary>An object of a scene whose behaviour is a script.</summary>
public sealed class Nimbo_LuaBehaviour2 : Component
{
    /// <summary>The script's name; nothing runs without it.</summary>
    public string luaFile = "";

    public List<Injection> injections = [];

    /// <summary>A script that is run instead of the file, if it is signed: the workshop does that.</summary>
    public string LuaScriptText = "";

    // what older scenes hold as text asks a server that is gone; their script files were repaired
    private const string GoneServer = "CS.Http.lirtserverUrl";

    private SceneScript? script;

    protected override void OnCreated()
    {
        if (LuaScriptText.Contains(GoneServer))
            LuaScriptText = "";
        if (luaFile == "")
            return;
        script = new SceneScript(this, LuaScriptText, RunFile, injections, ("GameManager", GameManager.Instance));
    }

    protected override void OnShown() => script?.Call("onenable");
    protected override void OnFirstFrame() => script?.Call("start");
    protected override void OnFixedStep() => script?.Call("fixedupdate");
    protected override void OnFrame() => script?.Call("update");
    protected override void OnLateFrame() => script?.Call("lateupdate");
    protected override void OnHidden() => script?.Call("ondisable");
    protected override void OnRemoved() => script?.Call("ondestroy");

    private void RunFile(Table env)
    {
        if (Global.isStudying)
            LuaManager.Instance.DoFile(luaFile, "chunk", env);
        else
            LuaManager.Instance.DoFile2($"Public/{luaFile}", "chunk", env);
    }
}
