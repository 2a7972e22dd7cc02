namespace Zuzu;

public enum HotfixSwitch
{
    关闭 = 0,
    开启 = 1,
}
