namespace Zuzu;

public enum SignInWay
{
    /// <summary>Answers a code for which WeChat tells who it is; "1" or "2" when that failed.</summary>
    WeChat,

    /// <summary>Answers the union id; "0" when that failed.</summary>
    Huawei,

    /// <summary>The number that the phone has from its carrier. Answers a token and a key with a blank between them.</summary>
    PhoneNumber,
}
