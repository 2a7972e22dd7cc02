namespace Zuzu;

public enum iOSPushType
{
    test = 0,
    official = 1,
}
