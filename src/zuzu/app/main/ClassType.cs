namespace Zuzu;

public enum ClassType
{
    加载本地场景 = 0,
    加载线上资源场景 = 1,
}
