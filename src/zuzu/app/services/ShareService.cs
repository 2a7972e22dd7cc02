namespace Zuzu;

public enum ResponseState
{
    Begin,
    Success,
    Fail,
    Cancel,
    BeginUpload,
}

/// <summary>Where one handler of each kind hears how every share, and every question for a user's profile, has ended.</summary>
public sealed class ShareService
{
    public Handler? shareHandler;
    public Handler? showUserHandler;

    private int requests;

    public delegate void Handler(int repID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? response);

    public static ResponseState StateOf(bool worked) => worked ? ResponseState.Success : ResponseState.Fail;

    internal void TellOfShare(ShareTarget target, bool worked) =>
        shareHandler?.Invoke(++requests, StateOf(worked), target, null);

    internal void TellOfUser(IReadOnlyDictionary<string, string>? user) =>
        showUserHandler?.Invoke(++requests, StateOf(user != null), ShareTarget.Chat, user);
}
