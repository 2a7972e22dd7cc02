namespace Zuzu;

public enum SerType
{
    测试 = 0,
    正式 = 1,
}
