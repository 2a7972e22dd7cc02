namespace Zuzu;

/// <summary>What a build does for testers and what for children; the start scene carries it.</summary>
public sealed class TestManager : SingleFramework<TestManager>
{
    public DownLoadShowType WorldDownLoadShowType;
    public ClassType ClassShowType;
    public HotfixSwitch HotfixSwitch;
    public LuaLoadType LuaLoadType;
    public ResourcesLoadType resourcesLoadType;
    public SerType serType;

    /// <summary>The API server of test builds.</summary>
    public string TestIp1 = "";

    /// <summary>Only the choice of the servers is left to the scene.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        WorldDownLoadShowType = DownLoadShowType.开启;
        ClassShowType = ClassType.加载线上资源场景;
        HotfixSwitch = HotfixSwitch.开启;
        LuaLoadType = LuaLoadType.加载线上资源文件;
        resourcesLoadType = ResourcesLoadType.加载线上配置;
    }
}
