namespace Zuzu;

/// <summary>An exercise whose rules are a script.</summary>
public sealed class Nimbo_LuaBehaviour : BasePart<Nimbo_LuaBehaviour>
{
    /// <inheritdoc cref="Nimbo_LuaBehaviour2.luaFile"/>
    public string luaFile = "";

    public List<Injection> injections = [];

    /// <inheritdoc cref="Nimbo_LuaBehaviour2.LuaScriptText"/>
    public string LuaScriptText = "";

    private SceneScript? script;

    public void HideUI() => UIMenuControl.Inst?.HideUI();

    public void ShowUI() => UIMenuControl.Inst?.ShowUI();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (luaFile == "")
            return;
        script = new SceneScript(this, LuaScriptText, env => LuaManager.Instance.DoFile(luaFile, "chunk", env), injections,
            ("LevelManager", LevelManager.Instance), ("GameManager", GameManager.Instance), ("UIMenuControl", UIMenuControl.Inst));
    }

    protected override void OnShown()
    {
        base.OnShown();
        script?.Call("onenable");
    }

    protected override void OnFirstFrame() => script?.Call("start");

    protected override void OnFixedStep() => script?.Call("fixedupdate");

    protected override void OnFrame()
    {
        base.OnFrame();
        script?.Call("update");
    }

    protected override void OnLateFrame() => script?.Call("lateupdate");

    protected override void OnHidden()
    {
        base.OnHidden();
        script?.Call("ondisable");
    }

    protected override void OnRemoved() => script?.Call("ondestroy");
}
