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

    // left for scripts
    public iOSPushType pushtype = iOSPushType.official;
    public string PacketNum = "1";

    /// <summary>The API server of test builds.</summary>
    public string TestIp1 = "";

    /// <summary>The build talks to the test server: it is meant to, and knows where that is.</summary>
    public static bool UsesTestServer { get; private set; }

    /// <summary>Only the choice of the servers is left to the scene.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        WorldDownLoadShowType = DownLoadShowType.开启;
        ClassShowType = ClassType.加载线上资源场景;
        HotfixSwitch = HotfixSwitch.开启;
        LuaLoadType = LuaLoadType.加载线上资源文件;
        resourcesLoadType = ResourcesLoadType.加载线上配置;
        if (serType != SerType.测试 || TestIp1 == "")
            return;
        UsesTestServer = true;
        Http.serverUrl2 = TestIp1;
    }
}
