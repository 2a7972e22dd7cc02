namespace Zuzu;

public enum ResourcesLoadType
{
    加载本地配置 = 0,
    加载线上配置 = 1,
}
