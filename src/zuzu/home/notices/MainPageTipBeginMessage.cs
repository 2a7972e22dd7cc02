namespace Zuzu;

/// <summary>A notice of the home page may show: whoever serves its name shows it, or ends it at once.</summary>
/// <param name="tipName">One of <see cref="WorldsManager.TipKeys"/>.</param>
/// <param name="isLoop">It is its turn in the row of all notices.</param>
public class MainPageTipBeginMessage(string tipName, bool isLoop) : BaseMessage
{
    public string TipName = tipName;
    public bool IsLoop = isLoop;
}
