namespace Zuzu;

/// <summary>A notice of the home page has been closed, or had nothing to show: the next one may come.</summary>
public class MainPageTipEndMessage(string tipName) : BaseMessage
{
    public string TipName = tipName;
}
