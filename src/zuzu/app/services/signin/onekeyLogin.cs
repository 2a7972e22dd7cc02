namespace Zuzu;

/// <summary>The phone has said its number, or not.</summary>
/// <param name="type">It has.</param>
/// <param name="token">What the server gets the number for.</param>
public class onekeyLogin(bool type, string token, string appkey) : BaseMessage
{
    public bool logintype = type;
    public string logintoken = token;
    public string loginappkey = appkey;
}
