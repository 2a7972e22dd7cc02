namespace Zuzu;

/// <summary>The account that a BBK learning tablet has. Each step answers with what the next one needs.</summary>
public interface IBbkAccount
{
    void LogIn(Action<string> code);

    void AskForToken(string code, Action<string> token);

    void AskForOpenId(string token, Action<string> openId);
}
