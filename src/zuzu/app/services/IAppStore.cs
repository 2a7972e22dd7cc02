namespace Zuzu;

/// <summary>The services of the store that the app came from.</summary>
public interface IAppStore
{
    void Start();

    /// <summary>Offers the newest version, if there is one.</summary>
    /// <param name="quit">Ends the app, for a user who refuses a version that is needed.</param>
    void OfferUpdate(bool isNeeded, Action<string> quit);

    /// <summary>Asks people how they like the app; they may decline.</summary>
    void OfferRating();
}
