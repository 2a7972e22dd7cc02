namespace Zuzu;

/// <summary>A notice of the home page is over; the next one may show.</summary>
public class MainPageTipEndMessage(string tipName) : BaseMessage
{
    public string TipName = tipName;
}
