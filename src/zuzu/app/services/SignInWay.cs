namespace Zuzu;

public enum SignInWay
{
    /// <summary>Answers "openid", "unionid", "nickname" and "headimgurl".</summary>
    WeChat,

    /// <summary>Answers "unionid".</summary>
    Huawei,

    /// <summary>The number that the phone has from its carrier. Answers "token" and "appkey".</summary>
    PhoneNumber,
}
