using Stage;

namespace Zuzu;

/// <summary>The item that stands at one number instead of the master.</summary>
[Record]
public class NumberedGameItemReference<T> where T : GameItem
{
    public int Number;

    /// <summary>Its name in the bundles.</summary>
    public string GameItemReference = "";
}
