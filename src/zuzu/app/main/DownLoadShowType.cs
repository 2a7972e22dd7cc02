namespace Zuzu;

public enum DownLoadShowType
{
    开启 = 0,
    关闭 = 1,
}
