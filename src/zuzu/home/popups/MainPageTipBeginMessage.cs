namespace Zuzu;

/// <summary>It is the turn of one of the notices of the home page.</summary>
/// <param name="tipName">The notice.</param>
/// <param name="isLoop">It comes in the usual order, not because somebody asked for it.</param>
public class MainPageTipBeginMessage(string tipName, bool isLoop) : BaseMessage
{
    public string TipName = tipName;
    public bool IsLoop = isLoop;
}
