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

    internal void TellOfShare(ShareTarget target, bool worked) =>
        shareHandler?.Invoke(++requests, worked ? ResponseState.Success : ResponseState.Fail, target, null);

    internal void TellOfUser(IReadOnlyDictionary<string, string>? user) =>
        showUserHandler?.Invoke(++requests, user != null ? ResponseState.Success : ResponseState.Fail, ShareTarget.Chat, user);
}
