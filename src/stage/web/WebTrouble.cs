namespace Stage;

/// <summary>Why a web view cannot show its page.</summary>
public enum WebTrouble
{
    /// <summary>This computer has none.</summary>
    NoBrowser,

    /// <summary>The load failed or took too long, or the browser died.</summary>
    Broken,
}
