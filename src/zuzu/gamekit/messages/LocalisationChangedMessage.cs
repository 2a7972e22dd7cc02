namespace Zuzu;

/// <summary>Texts are shown in another language.</summary>
public class LocalisationChangedMessage(string oldLocalisation, string newLocalisation) : BaseMessage
{
    public string OldLocalisation = oldLocalisation;
    public string NewLocalisation = newLocalisation;
}
