namespace Zuzu;

/// <content>Serves the notices whose turn it is.</content>
public sealed partial class MainPageUI
{
    public bool BeginTipMessage(BaseMessage message)
    {
        var notice = (MainPageTipBeginMessage)message;
        U.Log("BeginTipMessage----" + notice.TipName);
        EndNotice(notice.TipName);
        return true;
    }

    private static void EndNotice(string name) => Nimbo_Messager.Instance.TriggerMessage(new MainPageTipEndMessage(name));
}
