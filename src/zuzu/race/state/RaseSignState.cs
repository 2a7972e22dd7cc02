namespace Zuzu;

/// <summary>How far a child has come with signing up.</summary>
public enum RaseSignState
{
    Unregistered,

    /// <summary>Entered; name and photo are still to be sent.</summary>
    Sign,

    /// <summary>They have been sent, and are being looked at.</summary>
    PostInfo,
    PostInfoFail,
    PostInfoSuccess,
    Complete,
}
