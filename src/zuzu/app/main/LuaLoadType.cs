namespace Zuzu;

public enum LuaLoadType
{
    加载本地文件 = 0,
    加载线上资源文件 = 1,
}
