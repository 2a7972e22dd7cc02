namespace Zuzu;

/// <summary>The general notice that something changed; the name says what.</summary>
public class MessageCallBack(string uiName) : BaseMessage
{
    public string UiName = uiName;
}
