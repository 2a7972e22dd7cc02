namespace Zuzu;

/// <summary>Tells who the user is by an account that they have elsewhere.</summary>
public interface ISignIn
{
    /// <summary>The user could sign in this way now.</summary>
    bool Offers(SignInWay way);

    /// <summary>Asks the user; each <see cref="SignInWay"/> says what its answer is.</summary>
    void Ask(SignInWay way, Action<string> answer);
}
