namespace Zuzu;

/// <summary>Tells who the user is by an account that they have elsewhere.</summary>
public interface ISignIn
{
    /// <summary>The user could sign in this way now.</summary>
    bool Offers(SignInWay way);

    /// <summary>Asks the user. The answer says who they are, or is null when they would not or could not.</summary>
    void Ask(SignInWay way, Action<Dictionary<string, string>?> answer);
}
