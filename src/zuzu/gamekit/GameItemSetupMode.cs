namespace Zuzu;

/// <summary>Where the items of a kind come from.</summary>
public enum GameItemSetupMode
{
    None = 0,

    /// <summary>Empty items, numbered.</summary>
    Automatic = 1,

    /// <summary>Items that lie in the bundles.</summary>
    FromResources = 2,

    /// <summary>The whole course of the server.</summary>
    Specified = 3,

    /// <summary>The one lesson that is being opened.</summary>
    Specified_2 = 4,

    /// <summary>Two empty items.</summary>
    Test = 5,

    /// <summary>Copies of one part that lies in the bundles, but for some numbers.</summary>
    MasterWithOverrides = 6,
}
